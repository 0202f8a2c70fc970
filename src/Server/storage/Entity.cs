using System.Text.Json.Serialization;

namespace Felthaven.Server.Storage;

/// <summary>
/// Something that the server remembers under a number: a purse, a club, the week's ranking. Its public properties are stored, under the
/// name of <see cref="StorageNameAttribute"/>. Get it from the <see cref="Context"/> each time: after a failed request it is another
/// object.
/// </summary>
public abstract class Entity
{
    [JsonIgnore]
    public long Number { get; internal set; }

    /// <summary>The current request.</summary>
    [JsonIgnore]
    protected internal RequestContext Context => Entities.Context;

    /// <summary>
    /// Leads to the current request. If each object referred to the request itself, the garbage collector would need twice the time with
    /// thousands of players, since it looks through all old objects that refer to new ones.
    /// </summary>
    internal EntityStore Entities { get; set; } = null!;

    /// <summary>The object's <see cref="Fingerprint"/> when it was last read or saved.</summary>
    internal ulong SavedFingerprint { get; set; }

    /// <summary>Whether the current request has asked for this object.</summary>
    internal bool IsTouched { get; set; }

    /// <summary>
    /// Lets <see cref="RequestContext.Find"/> find this object by a text. An object that had the same mark before loses it.
    /// </summary>
    public void Mark(string mark) => Context.Server.Entities.Mark(this, mark);

    public void Unmark(string mark) => Context.Server.Entities.Unmark(this, mark);

    /// <summary>Removes all marks of this object that begin with this text.</summary>
    public void UnmarkAll(string start) => Context.Server.Entities.UnmarkAll(this, start);
}
