/*
 * Redraws the state of a race from the player list of the running match. Each frame, OnFrame waits
 * until there are racers, prepares the track if their number has changed, then places the balls
 * and updates rank and countdown. Rank and countdown remember what they last showed and change
 * their labels and digits only for a new value. Changed scores, chat messages and the winner come
 * in through the public methods instead, which look the racer up by index or serial ID.
 */
using System.Globalization;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>In place of an opponent: how far all racers have come, the player's own place, and the last seconds.</summary>
public sealed class InGameRaceUI : Component
{
    /// <summary>Notices between the players leave it free.</summary>
    public const float Aside = 32f;

    const int LastSeconds = 30;
    const float Middle = 311f;
    const float Lines = -24f;
    const float MessageTime = 3f;

    readonly RaceTrack track = new();
    readonly Label rank = Line("Rank", 120f, Pivot.Left, Letters.Label);
    readonly Label half = Line("CenterScore", Middle, Pivot.Centre, Letters.Caption);
    readonly Label goal = Line("GoalScore", 502f, Pivot.Right, Letters.Caption);
    readonly Label message = new("", Letters.Label.OnChalk()) { Name = "MsgText", Sizing = TextSizing.Shrink, Size = (170, 26), Writing = { Markup = false } };
    readonly Slab messageCard;
    readonly Sprite tens = Digit("FinalSec1", -21f), units = Digit("FinalSec2", 21f);
    readonly SceneObject finalTime;
    readonly WinnerMark winner = new() { At = new(Middle, -96f) };
    /// <summary>
    /// No rank is 0, and -1 differs from a clock that stands at 0, so the first frame writes both.
    /// </summary>
    int racers, shownRank, shownTime = -1;

    public InGameRaceUI()
    {
        Name = "InGameRaceUI";
        Children =
        [
            new Slab(Planes.Panel, 408, 80) { Name = "Board", At = new(Middle, 0f) },
            track, rank, half, goal, winner,
            messageCard = new Slab(Planes.Notice, 190, 36)
            {
                Name = "ChatMsg",
                On = false,
                Depth = 10,
                With = [new AlphaTween { From = 1f, To = 0f, Delay = MessageTime, Duration = 0.14f, WhenFinished = OnChatMsgFinish, Enabled = false }],
                Children = [message],
            },
            finalTime = new SceneObject("FinalTime")
            {
                On = false,
                Position = new Vector3(-Aside, 0f, 0f),
                Components = [new ScaleTween { From = new Vector3(1.6f, 1.6f, 1f), Duration = 0.3f, Curve = Curve.EaseOut, Enabled = false }],
                Children = [tens, units],
            },
        ];
    }

    /// <summary>None outside a match.</summary>
    public static InGameRaceUI? Instant { get; private set; }

    /// <summary>A racer has other points than before: his ball rolls there.</summary>
    public void UpatePlayerScore(int playerIndex)
    {
        // Racers from index RaceTrack.Marks on have no ball on the track and are passed over, as
        // in PlaceRacers.
        if (playerIndex < RaceTrack.Marks && MatchHelper.GetPlayer(playerIndex) is { } player) track.Slide(playerIndex, player.CushionScore);
    }

    /// <summary>Another racer says something, below his ball.</summary>
    public void ShowChatMsg(long serialID, int msgIndex)
    {
        // An unknown message, an unknown sender or a racer without a ball ends the call before
        // anything is shown. The pattern also hands on the sender's index as mark.
        if (TableUtil.Find<BS_MESSAGETABLE>(msgIndex) == null || MatchHelper.GetPlayerFromSerialID(serialID) is not { arrayIndex: < RaceTrack.Marks and var mark }) return;
        message.Text = Texts.Get(msgIndex);
        // The card is 190 wide, so these limits keep it between 105 and 515, about the edges of
        // the board. A ball at 150 gets its card at 200, no longer exactly below it.
        messageCard.At = new Vector2(Math.Clamp(track.PlaceOf(mark), 200f, 420f), -52f);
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
        // If a newer display has already registered itself, destroying this one must not clear its
        // entry.
        if (Instant == this) Instant = null;
    }

    protected override void OnFrame()
    {
        if (RunningMatch.Current is not { RacePlayers: { Count: > 0 } all }) return;
        if (racers != all.Count) Prepare(all.Count);
        PlaceRacers(all);
        ShowRank(all);
        ShowFinalTime();
    }

    void Prepare(int count)
    {
        racers = count;
        // The rank label also contains the number of racers. Without this reset, a change from 2/4
        // to 2/3 would go unnoticed by ShowRank, as the rank itself is still 2.
        shownRank = 0;
        track.Prepare(MatchHelper.GetGoalScore());
        half.At = new(track.Spot(track.Goal / 2), Lines);
        half.Text = (track.Goal / 2).ToString(CultureInfo.InvariantCulture);
        goal.Text = track.Goal.ToString(CultureInfo.InvariantCulture) + Texts.Get("22020006");
    }

    /// <param name="all">From the last place to the first, so that those with as many points follow each other.</param>
    void PlaceRacers(List<Player> all)
    {
        Player own = MatchHelper.GetPlayer(0)!;
        int same = 0, score = -1, besideOwn = 0;
        Player? leader = null;
        foreach (Player racer in all)
        {
            // The player's own ball is left out here and put down after the loop, once the number
            // of others with the same score is known.
            if (racer == own || racer.arrayIndex >= RaceTrack.Marks) continue;
            leader = racer;
            if (racer.CushionScore == own.CushionScore) besideOwn++;
            // Counts equals by comparing neighbours only, hence the need for a sorted list. Scores
            // 3, 3, 5 get the positions 0, 1 and 0; a player who also has 3 is then put at
            // position 2. The last racer to pass through the loop has the highest score and
            // remains as leader.
            if (racer.CushionScore != score) (score, same) = (racer.CushionScore, 0);
            track.Put(racer.arrayIndex, score, same++);
        }

        track.Put(0, own.CushionScore, besideOwn);
        // Beside the player's own one it would say the same.
        bool isAhead = leader != null && leader.CushionScore != own.CushionScore;
        // Despite its name, isAhead is also true if the best of the others is behind the player.
        // Only equal points, or nobody else with a ball, make it false, and then -1 is passed
        // instead of a racer.
        track.Tell(0, isAhead ? leader!.arrayIndex : -1, isAhead ? leader!.CushionScore : 0);
        track.Tell(1, 0, own.CushionScore);
    }

    /// <summary>Equals share a place.</summary>
    void ShowRank(List<Player> all)
    {
        // The place is one more than the number of racers with strictly more points, so scores of
        // 5, 5 and 3 give the places 1, 1 and 3.
        int now = 1, own = MatchHelper.GetPlayer(0)!.CushionScore;
        foreach (Player racer in all)
            if (racer.CushionScore > own) now++;
        if (now == shownRank) return;
        shownRank = now;
        rank.Text = $"{Texts.Get("22020005")} {now}/{all.Count}";
    }

    void ShowFinalTime()
    {
        if (MatchHelper.isRaceMyWin()) return;
        // Cutting off the fraction makes the countdown begin just below 31 seconds, when this
        // becomes 30.
        int left = (int)MatchHelper.RemainMatchTime();
        if (left == shownTime) return;
        shownTime = left;
        bool isLast = left <= LastSeconds;
        // Runs only when the limit is crossed, in either direction. Prize and match time give way
        // to the large digits, and would return if the remaining time rose above the limit again.
        if (isLast != finalTime.On)
        {
            finalTime.On = isLast;
            InGameWinPrize.Instant?.ShowWinPrize(!isLast);
            InGameWinPrize.Instant?.ShowMatchTime(!isLast);
            finalTime.RestartTweens();
        }

        if (!isLast) return;
        // The digits are picture names, and the tens are kept below ten: 27 gives 2 and 7, while 5
        // gives 0 and 5.
        tens.Picture = (left / 10).ToString(CultureInfo.InvariantCulture);
        units.Picture = (left % 10).ToString(CultureInfo.InvariantCulture);
    }

    static Label Line(string name, float x, Pivot pivot, TextStyle letters) => new("", letters) { Name = name, Pivot = pivot, At = new(x, Lines) };

    static Sprite Digit(string name, float x) => new("0", 40, 52) { Name = name, At = new(x, 6f), Colour = Palette.One };
}
