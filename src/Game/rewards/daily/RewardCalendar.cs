namespace Felthaven.Game.Rewards.Daily;

/// <summary>A month's login rewards: one for each day, extra ones for a number of days, and the last day's prize in large.</summary>
sealed class RewardCalendar : Component
{
    const int InRow = 8;

    static readonly float[] sightsAside = [310f, 422f, 534f], sightsBelow = [180f, 284f, 388f, 492f, 596f, 700f, 804f];

    readonly Label title = new("", TextStyles.Title.OnChalk())
    {
        Pivot = Pivot.Left,
        At = DailyPlaces.Of(80f, 91f),
        Sizing = TextSizing.Shrink,
        Size = (560, 42),
    };
    readonly Label received = new("", TextStyles.Name.Quiet()) { Pivot = Pivot.Right, At = DailyPlaces.Of(915f, 94f) };
    readonly Label missed = new("", TextStyles.Label.Quiet())
    {
        Pivot = Pivot.Left,
        At = DailyPlaces.Of(940f, 530f),
        Sizing = TextSizing.Shrink,
        Size = (136, 24),
    };
    readonly MenuButton makeUp = new("", ButtonKind.OnChalk)
    {
        Name = "Make up",
        Icon = "diamond_single",
        Width = 124,
        At = DailyPlaces.Of(1146f, 532f),
    };
    readonly SceneObject days = new("Days"), extras = new("Extras");
    readonly MonthPrize prize = new() { At = DailyPlaces.Of(1074f, 280f) };

    DayCard[] cards = [];
    (int Days, MenuButton Button)[] extraDays = [];
    int missedDays;

    public RewardCalendar() => Children =
    [
        title, received, missed, makeUp, prize,
        new Label("", TextStyles.Name.Quiet())
        {
            Key = Say.ExtraRewards,
            Pivot = Pivot.Left,
            At = DailyPlaces.Of(80f, 150f),
            Sizing = TextSizing.Shrink,
            Size = (236, 26),
        },
        new Slab(Planes.Cloth(Palette.EightBall, 24), 848, 460) { At = DailyPlaces.Of(492f, 422f) },
        .. sightsAside.Select(static down => DailyPlaces.Sight(58f, down)),
        .. sightsBelow.Select(static right => DailyPlaces.Sight(right, 662f)),
        // This ball lies in the place of a 32nd day, which no month needs.
        new Sprite("UI_BALL_00", 58, 58) { At = DailyPlaces.Of(856f, 590f) },
        extras, days,
    ];

    /// <summary>Called when the player wants to see the extra reward for this number of days.</summary>
    public Action<int>? ExtraWanted { get; init; }

    /// <summary>Whether the player can pay for missed days. That isn't offered in a greeting, nor before today's reward is taken.</summary>
    public bool OffersMakeUp
    {
        set => missed.On = makeUp.On = value && missedDays > 0;
    }

    /// <summary>Called when the player wants to pay for a missed day.</summary>
    public Action? MakeUpWanted
    {
        set => makeUp.Clicked = value;
    }

    public void Show(LoginDataModel shown, int month)
    {
        makeUp.Text = $"{MissedDay.Product?.shop_PaymentCost}";
        title.Text = Say.LoginRewards(Texts.Get($"{53000000 + month}"));
        days.DestroyChildren();
        IReadOnlyList<BS_ATTENDANCE> rows = shown.Days;
        cards = [.. rows.Select((row, i) => new DayCard(i + 1, row, (96, 104), i < shown.ReceivedCount)
        {
            At = DailyPlaces.Of(128f + 104f * (i % InRow), 254f + 112f * (i / InRow)),
        })];
        days.Children = [.. cards];
        if (rows.Count > 0) prize.Show(rows[^1]);
        extras.DestroyChildren();
        extraDays = [.. shown.AccRewardItemDict.Select((extra, i) => (extra.Key, new MenuButton("", ButtonKind.OnChalk)
        {
            Name = $"Extra {extra.Key}",
            Text = Say.Day(extra.Key),
            Width = 138,
            At = DailyPlaces.Of(397f + 150f * i, 150f),
            Clicked = () => ExtraWanted?.Invoke(extra.Key),
        }))];
        extras.Children = [.. extraDays.Select(static extra => extra.Button)];
        ShowCount(shown.ReceivedCount);
    }

    /// <summary>Stamps a day whose reward was just taken.</summary>
    public void Stamp(int place, int count)
    {
        if (place < cards.Length) cards[place].Stamp();
        ShowCount(count);
    }

    void ShowCount(int count)
    {
        received.Text = Say.DaysCollected(count);
        foreach ((int days, MenuButton button) in extraDays) button.Icon = days <= count ? "check" : "place_gift";
        missedDays = MissedDay.Count(count);
        missed.Text = Say.DaysMissed(missedDays);
    }
}
