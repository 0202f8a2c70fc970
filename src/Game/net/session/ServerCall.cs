namespace Felthaven.Game.Net.Session;

/// <summary>
/// A call from a menu to the server. Each request sent through it is open until it is answered or refused, and sending the same one again
/// meanwhile does nothing. A call ends with its menu: nobody waits for the answer any more once the menu, or the part of it that asked, has
/// closed. What opens another menu belongs in <see cref="Opens"/>.
/// <code>
/// readonly ServerCall&lt;rs_join_guild&gt; joining;
///
/// joining = new(this) { Covers = true, IfLost = AskForClub };   // in the constructor
/// joining.On_rq_join_guild(club.GuildSerial);                   // at the press
/// </code>
/// A lost connection may swallow requests or their answers, so open requests are sent again after the next login. If a request changes
/// something, the server may have carried it out already: set <see cref="IfLost"/>, and it isn't sent again.
/// </summary>
public abstract class ServerCall(object asker) : IRequestSender
{
    /// <summary>The menu that was in front at the last request.</summary>
    Controller? front;

    /// <summary>Whether the loading screen covers everything until the answer comes, and blocks all input.</summary>
    public bool Covers { get; init; }

    /// <summary>Called when no answer is due any more: it has come, or the server has refused, or the game has stopped waiting.</summary>
    public Action? Ended { get; init; }

    /// <summary>
    /// Opens the menu that shows the answer. Not called if the player has opened or closed a menu since asking: it would open over that
    /// one. Of several requests only the last one opens a menu; if their answers can be told apart, set <c>Fits</c>.
    /// </summary>
    public Action? Opens { get; init; }

    /// <summary>Called if the answer was lost, in place of sending the request again. Needed if the request changes something.</summary>
    public Action? IfLost { get; init; }

    /// <summary>
    /// Does nothing. Set it as <see cref="IfLost"/> if the next login shows the result anyway: it brings money, cues, characters and the
    /// club.
    /// </summary>
    public static void LoginShowsResult() { }

    /// <summary>Whether an answer is still due.</summary>
    public bool IsOpen => NetworkSession.Verify && NetworkSession.Instant.OpenCalls.IsOpen(this);

    /// <summary>
    /// False once the menu that asked has closed. With <see cref="Opens"/>, also once the player has opened or closed any other.
    /// </summary>
    internal bool IsWanted => (Opens == null || Foremost == front) && asker switch
    {
        Controller menu => menu.IsActive,
        Component part => part.ActiveAndEnabled,
        _ => true,
    };

    static Controller? Foremost => BackButtonManager.Verify ? BackButtonManager.Instant.Foremost : null;

    public void Send(Request request)
    {
        front = Foremost;
        NetworkSession.Instant.OpenCalls.Ask(this, request);
    }

    /// <summary>Stops waiting for answers. Only needed if the asker is no menu, since for menus closing is enough.</summary>
    public void End()
    {
        if (NetworkSession.Verify) NetworkSession.Instant.OpenCalls.Forget(this);
    }

    internal abstract bool IsAnsweredBy(Response response);
}

/// <typeparam name="TAnswer">The last message of the answer, if it has several.</typeparam>
/// <param name="asker">The menu or other object that waits for the answer.</param>
/// <inheritdoc/>
public sealed class ServerCall<TAnswer>(object asker) : ServerCall(asker) where TAnswer : Response
{
    /// <summary>Recognises this call's answer, if the server uses the same message for other things, too.</summary>
    public Func<TAnswer, bool>? Fits { get; init; }

    internal override bool IsAnsweredBy(Response response) => response is TAnswer answer && Fits?.Invoke(answer) != false;
}
