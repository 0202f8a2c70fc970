/*
 * Lays out up to seven daily gifts as cards, six upright ones in a row and a wide one for the
 * seventh beneath them. Show destroys the old cards and builds new ones from the model. Stamp
 * later marks one of these as taken without rebuilding the rest, so it relies on the cards of the
 * latest Show.
 */
namespace Felthaven.Game.Rewards.Daily;

/// <summary>Seven gifts for new and returning players.</summary>
sealed class WeekOfGifts : Component
{
    const int MostDays = 7;

    static readonly float[] sights = [259f, 358f, 457f];

    readonly Label title = new("", TextStyles.Title.OnChalk()) { Pivot = Pivot.Left, At = DailyPlaces.Of(80f, 91f) };
    readonly Label time = new("", TextStyles.Name.Quiet()) { Pivot = Pivot.Right, At = DailyPlaces.Of(1200f, 130f) };
    readonly SceneObject days = new("Days");

    DayCard[] cards = [];

    public WeekOfGifts() => Children =
    [
        title, time,
        new Label("", TextStyles.Name.Quiet())
        {
            Key = Say.LogInOn7Days,
            Pivot = Pivot.Left,
            At = DailyPlaces.Of(80f, 130f),
            Sizing = TextSizing.Shrink,
            Size = (760, 26),
        },
        new Slab(Planes.Cloth(Palette.EightBall, 24), 1144, 396) { At = DailyPlaces.Of(640f, 358f) },
        .. sights.SelectMany(static down => new[] { DailyPlaces.Sight(58f, down), DailyPlaces.Sight(1222f, down) }),
        days,
    ];

    public void Show(LoginDataModel shown, DateTime begins, DateTime ends)
    {
        title.Text = Texts.Get(shown.CurrentType == LoginBonusType.EVENT_RETURN ? Say.WelcomeBack : Say.WelcomeGifts);
        time.Text = Say.FromTo(Date(begins), Date(ends));
        days.DestroyChildren();
        // Places count from 0, so with 3 days received the cards at 0, 1 and 2 begin as taken.
        // Rows past the seventh are dropped, as NewCard has positions for just seven.
        cards = [.. shown.Days.Take(MostDays).Select((row, i) => NewCard(row, i, i < shown.ReceivedCount))];
        days.Children = [.. cards];

        static string Date(DateTime date) => date.ToString(Texts.Get(Say.MonthAndDay), UIDefine.CultureInfo);
    }

    public void Stamp(int place)
    {
        // A place past the last card is ignored, which also covers a call before the first Show,
        // when there are no cards.
        if (place < cards.Length) cards[place].Stamp();
    }

    /// <summary>The last day's card is as wide as all others together.</summary>
    static DayCard NewCard(BS_ATTENDANCE row, int place, bool isTaken) => place == MostDays - 1
        ? new DayCard(place + 1, row, (1100, 114), isTaken) { At = DailyPlaces.Of(640f, 483f) }
        : new DayCard(place + 1, row, (170, 230), isTaken) { At = DailyPlaces.Of(175f + 186f * place, 295f) };
}
