namespace Felthaven.Game.Net.Session;

/// <summary>
/// Something that a menu asks the server and waits for, declared where it is asked. Whatever is sent through it is a question until its
/// answer comes, or a refusal; the same again meanwhile does nothing. It ends with its menu, or with the part of it that has asked.
/// <code>
/// readonly Question&lt;rs_join_guild&gt; joining;
///
/// joining = new(this) { Covers = true, IfLost = AskForClub };   // in the constructor
/// joining.On_rq_join_guild(club.GuildSerial);                   // at the press
/// </code>
/// A broken line swallows questions or their answers. After the next login, what only reads is asked again. What changes something may have
/// happened, so it isn't sent twice: <see cref="IfLost"/> asks how things are.
/// </summary>
public abstract class Question(object asker) : IRequestSender
{
    /// <summary>Turning balls lie over everything meanwhile, and stop all touches.</summary>
    public bool Covers { get; init; }

    /// <summary>Nothing is waited for any more: the answer is known, was refused, or will never come.</summary>
    public Action? Ended { get; init; }

    /// <summary>What to do after a lost line in place of asking the same again. It marks what changes something: that may have happened.</summary>
    public Action? IfLost { get; init; }

    /// <summary>For <see cref="IfLost"/>, where the login itself tells how things are: money, cues, characters, the club.</summary>
    public static void LoginTells() { }

    /// <summary>An answer is on its way.</summary>
    public bool IsOpen => NetworkSession.Verify && NetworkSession.Instant.Questions.IsOpen(this);

    /// <summary>Nobody waits any more once the menu has closed.</summary>
    internal bool IsWanted => asker switch
    {
        Controller menu => menu.IsActive,
        Component part => part.ActiveAndEnabled,
        _ => true,
    };

    public void Send(Request request) => NetworkSession.Instant.Questions.Ask(this, request);

    /// <summary>For who is no menu: he goes, and waits for nothing any more.</summary>
    public void End()
    {
        if (NetworkSession.Verify) NetworkSession.Instant.Questions.Forget(this);
    }

    internal abstract bool IsAnsweredBy(Response response);
}

/// <typeparam name="TAnswer">The last word of the answer, where it has several.</typeparam>
/// <param name="asker">The menu, or what else waits.</param>
/// <inheritdoc/>
public sealed class Question<TAnswer>(object asker) : Question(asker) where TAnswer : Response
{
    /// <summary>Where other questions, or news, come with the same message.</summary>
    public Func<TAnswer, bool>? Fits { get; init; }

    internal override bool IsAnsweredBy(Response response) => response is TAnswer answer && Fits?.Invoke(answer) != false;
}
