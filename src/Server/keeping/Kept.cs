using System.Text.Json.Serialization;

namespace Felthaven.Server.Keeping;

/// <summary>
/// Something that the server remembers under a number: a purse, a club, the week's ranking. Its public properties are what is kept, under the
/// name of <see cref="KeptAsAttribute"/>. Get it from the <see cref="Work"/> each time: after a failed request it is another object.
/// </summary>
public abstract class Kept
{
    [JsonIgnore]
    public long Number { get; internal set; }

    /// <summary>The request that has asked for it last.</summary>
    [JsonIgnore]
    protected internal Work Work { get; internal set; } = null!;

    /// <summary>From now on <see cref="Work.Find"/> leads here with this text, and nowhere else.</summary>
    public void Mark(string mark) => Work.Server.Memory.Mark(this, mark);

    public void Unmark(string mark) => Work.Server.Memory.Unmark(this, mark);

    /// <summary>Takes away all marks that begin so.</summary>
    public void UnmarkAll(string start) => Work.Server.Memory.UnmarkAll(this, start);
}
