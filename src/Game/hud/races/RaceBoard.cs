using System.Globalization;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Races;

/// <summary>Shows in the opponent's place how far all racers have come, the player's own place, and the last seconds.</summary>
public abstract class RaceBoard : Component
{
    /// <summary>How far the board is moved to the right, so that notices between the players don't cover it.</summary>
    public const float Aside = 32f;

    protected const float Middle = 311f;

    const int LastSeconds = 30;
    const float Lines = -24f;

    readonly Label rank = Line("Rank", 120f, Pivot.Left, TextStyles.Label);
    readonly Label half = Line("CenterScore", Middle, Pivot.Centre, TextStyles.Caption);
    readonly Label goal = Line("GoalScore", 502f, Pivot.Right, TextStyles.Caption);
    readonly Label finalTime = new("", TextStyles.LeadCard with { Colour = Palette.One, EvenDigits = true })
    {
        Name = "FinalTime",
        At = new(-Aside, 4f),
        On = false,
        With = [new ScaleTween { From = new Vector3(1.6f, 1.6f, 1f), Duration = 0.3f, Curve = Curve.EaseOut, Enabled = false }],
    };

    (int Place, int Of) shownRank;
    int shownTime = -1;

    /// <param name="most">The largest number of racers.</param>
    /// <param name="beside">Distance between the balls of racers with equal points.</param>
    protected RaceBoard(int most, float beside)
    {
        Track = new RaceTrack(most, beside);
        Children =
        [
            new Slab(Planes.Panel, 408, 80) { Name = "Board", At = new(Middle, 0f) },
            Track, rank, half, goal, finalTime,
        ];
    }

    protected RaceTrack Track { get; }

    /// <summary>Prepares the board for a race that this many points win.</summary>
    protected void Prepare(int score)
    {
        shownRank = default;
        Track.Prepare(score);
        half.At = new(Track.Spot(Track.Goal / 2), Lines);
        half.Text = (Track.Goal / 2).ToString(CultureInfo.InvariantCulture);
        goal.Text = Track.Goal.ToString(CultureInfo.InvariantCulture) + Texts.Get(Say.PointsOfRace);
    }

    protected void ShowRank(int place, int of)
    {
        if (shownRank == (place, of)) return;
        shownRank = (place, of);
        rank.Text = $"{Texts.Get(Say.RankInRace)} {place}/{of}";
    }

    protected void ShowFinalTime()
    {
        int left = (int)MatchHelper.RemainMatchTime();
        if (left == shownTime) return;
        shownTime = left;
        bool isLast = left <= LastSeconds;
        if (isLast != finalTime.On)
        {
            finalTime.On = isLast;
            InGameWinPrize.Instant?.ShowWinPrize(!isLast);
            InGameWinPrize.Instant?.ShowMatchTime(!isLast);
            finalTime.Object.RestartTweens();
        }

        if (!isLast) return;
        finalTime.Text = left.ToString(CultureInfo.InvariantCulture);
    }

    static Label Line(string name, float x, Pivot pivot, TextStyle letters) =>
        new("", letters) { Name = name, Pivot = pivot, At = new(x, Lines) };
}
