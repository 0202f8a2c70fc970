/*
 * Slides texts one at a time along a single label. Stored announcements and prize messages both
 * end in Add, which puts each text in two queues: fresh for its first run, rotation for its
 * repeats. Show is the one coroutine that empties them; it ends when a pause runs out with both
 * empty, and the next Add starts it anew.
 */
namespace Felthaven.Game.Lobby.Home;

/// <summary>
/// A line that runs along the foot of the home screen: what others have won, and small news. Each text shows at once, and three times more
/// between long pauses.
/// </summary>
sealed partial class LobbyTicker : Component
{
    const float RunTime = 15f, Pause = 60f;
    const int Repeats = 3;

    readonly Queue<string> fresh = [];
    readonly Queue<(string Text, int Shown)> rotation = [];
    readonly Label line = new("", TextStyles.Detail) { Name = "News", Pivot = Pivot.Left, On = false };
    readonly PositionTween run = new() { Enabled = false };
    Routine? show;

    public LobbyTicker()
    {
        line.With = [run];
        Children = [line];
    }

    static NetData State => NetData.Instant;

    protected override void OnStart()
    {
        Listen();
        if (State.queuedLocalAnnounceDataExists) AddNews();
    }

    protected override void OnDestroyed() => StopListening();

    [Hears] void OnAnnouncements(rs_announce_data message) => AddNews();

    [Hears(nameof(ReferenceManager.GachaQueueData))]
    void OnPrize(rs_send_chat message)
    {
        const int RareCue = 5;
        // The message needs the prize's table id and star count in intArgs, and the winner's name
        // in strArgs; a shorter one is dropped.
        if (message.intArgs.Count < 2 || message.strArgs.Count < 1) return;
        (string text, string name) = message.chatIndex == RareCue
            ? (Say.Form.HasWonThe, Texts.Get(TableUtil.Find<BS_CUETABLE>(message.intArgs[0])?.cue_Name ?? 0))
            : (Say.Form.HasFoundPiecesOf, Texts.Get(TableUtil.Find<BS_CHAR_GLOBAL>(message.intArgs[0])?.Char_Name));
        Add(Texts.Format(text, message.strArgs[0], $"{message.intArgs[1]}{Texts.Get(Say.Star)} {name}"));
    }

    void AddNews()
    {
        foreach (string text in State.queuedLocalAnnounceDataTexts) Add(text);
    }

    void Add(string text)
    {
        fresh.Enqueue(text);
        rotation.Enqueue((text, 0));
        show ??= Run(Show());
    }

    IEnumerator<Wait> Show()
    {
        while (true)
        {
            while (fresh.TryDequeue(out string? text))
            {
                Slide(text);
                yield return Wait.Seconds(RunTime);
            }

            float end = Clock.Game + Pause;
            yield return Wait.Until(() => fresh.Count > 0 || Clock.Game >= end);
            // A new text cuts the pause short without using up a repeat, and a full pause follows
            // it.
            if (fresh.Count > 0) continue;
            if (!rotation.TryDequeue(out (string Text, int Shown) next)) break;
            // Shown counts only repeats: 0 and 1 go to the back of the queue as 1 and 2, but at 2
            // the sum is 3 and the text is dropped.
            if (next.Shown + 1 < Repeats) rotation.Enqueue((next.Text, next.Shown + 1));
            Slide(next.Text);
            yield return Wait.Seconds(RunTime);
        }

        line.On = State.queuedLocalAnnounceDataExists = false;
        show = null;
    }

    void Slide(string text)
    {
        line.Text = text;
        line.On = true;
        // Width has to be read after the text is set. Each run takes 15 seconds, so longer texts
        // move faster: a width of 300 makes 1620 units, or 108 a second.
        TweenUtils.Set(run, new Vector3(660f, 0f, 0f), new Vector3(-660f - line.Writing.Width, 0f, 0f), RunTime, Curve.Linear);
    }
}
