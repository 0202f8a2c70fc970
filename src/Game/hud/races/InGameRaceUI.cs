/*
 * Each frame, OnFrame reads the racers of the running match, puts their balls on the track, works
 * out the player's place and, until isRaceMyWin is true, shows the last seconds. A racer's
 * arrayIndex is also the number of the ball on the track, and index 0 is the player. Between
 * frames, UpatePlayerScore rolls a single ball, while ShowChatMsg and ShowWinner fill the card and
 * the mark below the board.
 */
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Races;

/// <summary>The board of a race between players. Chat messages and the winner appear below it.</summary>
public sealed class InGameRaceUI : RaceBoard
{
    const int Marks = 8;
    const float MessageTime = 3f, BelowBoard = -64f;

    readonly Label message = new("", TextStyles.Label.OnChalk())
    {
        Name = "MsgText",
        At = new(17f, 0f),
        Sizing = TextSizing.Shrink,
        Size = (158, 26),
    };
    readonly Portrait speaker = new("", 28) { Name = "Profile", At = new(-84f, 0f), Sights = false };
    readonly Slab messageCard;
    readonly WinnerMark winner = new() { At = new(Middle, -96f) };
    int racers;

    public InGameRaceUI() : base(Marks, beside: 4f)
    {
        Name = "InGameRaceUI";
        Children =
        [
            winner,
            messageCard = new Slab(Planes.Notice, 212, 40)
            {
                Name = "ChatMsg",
                On = false,
                Depth = 10,
                With =
                [
                    new AlphaTween
                    {
                        From = 1f,
                        To = 0f,
                        Delay = MessageTime,
                        Duration = 0.14f,
                        WhenFinished = OnChatMsgFinish,
                        Enabled = false,
                    },
                ],
                Children = [speaker, message],
            },
        ];
    }

    /// <summary>Null outside a match.</summary>
    public static InGameRaceUI? Instant { get; private set; }

    /// <summary>Called when a racer's points have changed: rolls the racer's ball to its new place.</summary>
    public void UpatePlayerScore(int playerIndex)
    {
        // The track is made for 8 racers, so an index of 8 or more has no ball and is skipped, as
        // is an index without a player.
        if (playerIndex < Marks && MatchHelper.GetPlayer(playerIndex) is { } player) Track.Slide(playerIndex, player.CushionScore);
    }

    /// <summary>Shows another racer's chat message below that racer's ball.</summary>
    public void ShowChatMsg(long serialID, int msgIndex)
    {
        // Both checks come before any change: the message must be in the table, and the sender
        // needs an index below 8, because the card is placed by that racer's ball.
        if (TableUtil.Find<BS_MESSAGETABLE>(msgIndex) == null
            || MatchHelper.GetPlayerFromSerialID(serialID) is not { arrayIndex: < Marks and var mark } player)
            return;
        message.Text = Texts.Get(msgIndex);
        speaker.Face = DrawnFaces.Of(serialID);
        NetData.Instant.DownloadPicture(player.userProfile ?? "", speaker);
        // The card follows the ball only from 200 to 420: a ball at 150 puts it at 200, one at 500
        // at 420. It is placed once per message and doesn't move on with the ball.
        messageCard.At = new Vector2(Math.Clamp(Track.PlaceOf(mark), 200f, 420f), BelowBoard);
        messageCard.On = true;
        messageCard.Object.RestartTweens();
        JukeBox.Instant.Play("POOL_MSG_ALARM", false);
    }

    public void ShowWinner(long winnerSerialID)
    {
        if (MatchHelper.GetPlayerFromSerialID(winnerSerialID) is { } player) winner.Show(player);
    }

    public void OnChatMsgFinish() => messageCard.On = false;

    protected override void OnCreated()
    {
        Instant = this;
        On = GlobalGameData.Instant.matchType == MatchType.Race;
    }

    protected override void OnDestroyed()
    {
        // If a newer board has already set Instant, the older one must not clear it.
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        if (RunningMatch.Current is not { RacePlayers: { Count: > 0 } all }) return;
        // True in the first frame with racers, since the count starts at 0, and again when their
        // number changes. The track must be prepared before PlaceRacers puts balls on it.
        if (racers != all.Count)
        {
            racers = all.Count;
            Prepare(MatchHelper.GetGoalScore());
        }

        PlaceRacers(all);
        ShowRank(all);
        if (!MatchHelper.isRaceMyWin()) ShowFinalTime();
    }

    /// <param name="all">From the last place to the first, so that racers with equal points follow each other.</param>
    void PlaceRacers(List<Player> all)
    {
        Player own = MatchHelper.GetPlayer(0)!;
        // While same counts the balls already put at the current score, besideOwn counts the
        // racers level with the player. If the others have 3, 5 and 5 points and the player 5,
        // they are put with 0, 0 and 1, and the player with 2.
        int same = 0, score = -1, besideOwn = 0;
        Player? leader = null;
        foreach (Player racer in all)
        {
            if (racer == own || racer.arrayIndex >= Marks) continue;
            // Overwritten on each pass, so it ends as the best of the others, or null if the
            // player races alone.
            leader = racer;
            if (racer.CushionScore == own.CushionScore) besideOwn++;
            if (racer.CushionScore != score) (score, same) = (racer.CushionScore, 0);
            Track.Put(racer.arrayIndex, score, same++);
        }

        Track.Put(0, own.CushionScore, besideOwn);
        // If the best other racer and the player have equal points, one number is enough.
        bool isAhead = leader != null && leader.CushionScore != own.CushionScore;
        // Score 0 belongs to the best other racer and score 1 to the player. With equal points or
        // no other racer, score 0 gets -1 instead of a ball.
        Track.ShowScore(0, isAhead ? leader!.arrayIndex : -1, isAhead ? leader!.CushionScore : 0);
        Track.ShowScore(1, 0, own.CushionScore);
    }

    /// <summary>Racers with equal points share a place.</summary>
    void ShowRank(List<Player> all)
    {
        // The place is one more than the number of racers with more points: with 9, 7, 7 and 4
        // points, both racers at 7 are second and the one at 4 is fourth.
        int now = 1, own = MatchHelper.GetPlayer(0)!.CushionScore;
        foreach (Player racer in all)
            if (racer.CushionScore > own) now++;
        ShowRank(now, all.Count);
    }
}
