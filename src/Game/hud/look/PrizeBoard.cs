/*
 * Lays out the amounts, clock, score badges and rule text that stand between the two players. The
 * constructor builds the whole tree once; later calls only switch objects on or off, fill in text
 * and move things. Prize, pot and combo share the parent `stake`, so one move shifts all three.
 * `HasRule` and `IsTimeAlone` choose the heights through `PlaceTime`, while `ShowPrize`,
 * `ShowTableMoney` and `ShowCombo` centre their rows from measured widths. The first two read
 * `NamesAll` and whether `MatchTime` is on, so set both before calling them; a later change moves
 * nothing until the next call.
 */
using System.Globalization;

namespace Felthaven.Game.Hud.Look;

/// <summary>The lines between the players: a large one, and a small one below it. Carom has a third one for its rule.</summary>
public sealed class PrizeBoard : Component
{
    /// <summary>
    /// Heights when no rule is shown. Children of `stake` are placed relative to it, so the lower
    /// line is written there as Second - First, which is -31.
    /// </summary>
    const float First = 315f;
    const float Second = 284f;

    /// <summary>Heights of the three lines at carom.</summary>
    const float Upper = 334f, Middle = 302f, Lower = 278f;
    const int Icon = 36;
    const float Gap = 8f;
    /// <summary>
    /// Each digit takes 19 units, and each group of three adds 6 more.
    /// </summary>
    const float DigitStep = 19f, ThousandsStep = 6f;

    /// <summary>Digits that are prepared for the pot. A larger pot adds more.</summary>
    const int MAX_CUSHION_TABLE_GOLD_NUM = 7;

    readonly Sprite coin = new("gold_single", Icon, Icon);
    readonly Label amount = new("", TextStyles.Card) { Name = "PrizeLabel", Pivot = Pivot.Left, Writing = { EvenDigits = true } };
    readonly Label caption = new("", TextStyles.Detail) { Name = "PrizeCaption", At = new(0f, Second - First), FontSize = 15 };
    readonly Sprite potCoin = new("gold_single", 28, 28);
    readonly Label potCaption = new("", TextStyles.Detail) { Key = Say.Pot, FontSize = 15 };
    readonly List<Label> places = [];
    readonly Sprite[] stars = new Sprite[2];
    readonly Sprite[] numbers = new Sprite[2];
    readonly SceneObject stake, gameRule;
    readonly Label inRow = new("", TextStyles.Item) { Key = Say.InARow, Pivot = Pivot.Left };
    readonly PositionTween noticeMoves = new()
    {
        From = new(0f, Lower - 14f, 0f),
        To = new(0f, Lower, 0f),
        Duration = 0.22f,
        Curve = Curve.EaseOut,
        Enabled = false,
    };

    /// <summary>
    /// Waits 2 s, then fades for 0.14 s. The wait includes the 0.22 s in which `noticeMoves` lifts
    /// the notice by 14 units.
    /// </summary>
    readonly AlphaTween noticeFades = new() { From = 1f, To = 0f, Delay = 2f, Duration = 0.14f, Enabled = false };

    public PrizeBoard()
    {
        Name = "Board";
        Prize = new SceneObject("Prize") { Children = [coin, amount, caption] };
        TableMoney = new SceneObject("Cushion3Table") { On = false, Children = [potCoin, potCaption] };
        // Must follow the creation of `TableMoney`, since each new digit is put into it.
        AddPlaces(MAX_CUSHION_TABLE_GOLD_NUM);
        Combo = new SceneObject("CushionCombo") { On = false, Position = new Vector3(0f, -9f, 0f) };
        for (int i = 0; i < 2; i++)
        {
            stars[i] = new Sprite("ball_stroke", 76, 76)
            {
                Name = $"LightStar{i + 1}",
                Colour = Palette.One,
                Fill = new Fill(FillKind.Clockwise, 0.3f),
            };
            numbers[i] = new Sprite("", 40, 51) { Name = $"ComboNum{i + 1}" };
        }

        // Half a turn apart, the two strokes, each filling 0.3 of a circle, lie opposite each
        // other around the number.
        stars[1].Object.Angles = new Vector3(0f, 0f, 180f);
        Combo.Children = [.. stars, .. numbers, inRow];
        Children =
        [
            stake = new SceneObject("Stake") { Position = new Vector3(0f, First, 0f), Children = [Prize, TableMoney, Combo] },
            Player1Score = Wins("Player1Score", -124f),
            Player2Score = Wins("Player2Score", 124f),
            MatchTime = new SceneObject("MatchTime")
            {
                Position = new Vector3(0f, Second + 3f, 0f),
                Children = [Time = new Label("", TextStyles.Number) { Name = "TimeLabel" }],
            },
            Stage = new Label("", TextStyles.Item) { Name = "MatchLabel", At = new(0f, First) },
            gameRule = new SceneObject("GameRule")
            {
                On = false,
                Children =
                [
                    Rule = new Label("", TextStyles.Caption) { Name = "Rule1", Key = Say.OnlyCushionFirstShotsScore, At = new(0f, Lower) },
                    RuleNotice = new Label("", TextStyles.Label)
                    {
                        Name = "Rule2",
                        Key = Say.OnlyCushionFirstShotsScore,
                        Colour = Palette.One,
                        On = false,
                        With = [noticeMoves, noticeFades],
                    },
                ],
            },
        ];
    }

    public SceneObject Prize { get; }
    public SceneObject TableMoney { get; }
    public SceneObject Combo { get; }
    public Badge Player1Score { get; }
    public Badge Player2Score { get; }
    public SceneObject MatchTime { get; }
    public Label Time { get; }
    public Label Stage { get; }
    public Label Rule { get; }
    public Label RuleNotice { get; }

    /// <summary>Whether the clock stands in the prize's place, in large letters, because no prize is shown.</summary>
    public bool IsTimeAlone
    {
        get;
        set
        {
            // Equal values change nothing, which is right from the start: the constructor has
            // already placed the clock at Second + 3, the height for false without a rule.
            if (field == value) return;
            field = value;
            Time.Style = value ? TextStyles.Countdown : TextStyles.Number;
            PlaceTime();
        }
    }

    /// <summary>Whether a line below stake and clock says what makes a point.</summary>
    public bool HasRule
    {
        get => gameRule.On;
        set
        {
            // `gameRule` has to be switched first, because `PlaceTime` reads `HasRule` from it.
            // The win badges and the stage label keep their height; only stake, clock and combo
            // make room. At half size the 76-unit strokes around the combo take up 38.
            gameRule.On = value;
            stake.Position = new Vector3(0f, value ? Upper : First, 0f);
            PlaceTime();
            Combo.Position = new Vector3(0f, value ? 0f : -9f, 0f);
            Combo.Scale = new Vector3(value ? 0.5f : 1f);
        }
    }

    void PlaceTime()
    {
        // With a rule the clock stands between the stake at 334 and the rule at 278, or moves up
        // to 315 when it is alone. Without one it stands at 287 under the stake, or at 308 in its
        // place.
        float height = (HasRule, IsTimeAlone) switch
        {
            (true, true) => First,
            (true, false) => Middle,
            (false, true) => First - 7f,
            (false, false) => Second + 3f,
        };
        MatchTime.Position = new Vector3(0f, height, 0f);
    }

    public Action? BankShotNoticeEnds
    {
        set => noticeFades.WhenFinished = value;
    }

    /// <summary>Whether prize, stake and pot replace each other here, so that each needs its name.</summary>
    public bool NamesAll { get; set; }

    /// <summary>Whether the names stand beside the amounts, because the clock takes the line below.</summary>
    bool NamesBeside => NamesAll && MatchTime.On;

    public void ShowPrize(string what, string money)
    {
        amount.Text = money;
        // The clock occupies the line below, so the caption is dropped there unless names are
        // needed. Both texts must be set before their widths are measured.
        caption.Text = MatchTime.On && !NamesAll ? "" : what.Trim();
        // `left` is the coin's left edge, chosen so that the whole row is centred on 0. An amount
        // 100 wide without a name gives -72, and the row runs from -72 to 72. With a caption 60
        // wide beside it, `left` is -38, and the row runs from -106 to 106.
        float name = NamesBeside ? caption.Width + Gap : 0f, left = (name - Icon - Gap - amount.Writing.Width) / 2f;
        caption.At = NamesBeside ? new Vector2(left - Gap - caption.Width / 2f, 0f) : new Vector2(0f, Second - First);
        coin.At = new Vector2(left + Icon / 2f, 0f);
        amount.At = new Vector2(left + Icon + Gap, 0f);
    }

    /// <summary>Shows the pot, with a label for each digit.</summary>
    public void ShowTableMoney(string digits)
    {
        AddPlaces(digits.Length);
        // Number of gaps between groups of three: 0 for "999", 1 for "1000", 2 for "1000000".
        int thousands = (digits.Length - 1) / 3;
        for (int i = 0; i < places.Count; i++)
        {
            // Moves and switches the object around the label, which `AddPlaces` created, so unused
            // places vanish after a shorter number.
            SceneObject place = places[i].Object.Parent!;
            place.On = i < digits.Length;
            if (!place.On) continue;
            places[i].Text = digits[i..(i + 1)];
            // The last division is between whole numbers and counts the gaps to the right of a
            // digit. For "12345" the digits stand at -41, -22, 3, 22 and 41: 19 apart, but 25
            // between the 2 and the 3.
            place.Position = new Vector3(
                DigitStep * (i - (digits.Length - 1) / 2f) + ThousandsStep * (thousands / 2f - (digits.Length - 1 - i) / 3), 0f, 0f);
        }

        // Half the width of the number plus 22, which is half of the 28-unit coin and a gap of 8.
        // Five digits give -72.5.
        float left = -DigitStep / 2f * digits.Length - ThousandsStep / 2f * thousands - 22f;
        potCoin.At = new Vector2(left, 0f);
        potCaption.At = NamesBeside ? new Vector2(left - 14f - Gap - potCaption.Width / 2f, 0f) : new Vector2(0f, Second - First);
    }

    public void ShowCombo(int combo)
    {
        string digits = combo.ToString(CultureInfo.InvariantCulture);
        bool two = digits.Length > 1;
        numbers[1].On = two;
        // Words follow the number: alone it would look like a multiplier of the stake.
        const float Half = 17f, Wide = 44f;
        // Centres the span from the middle of the number to the end of the words. Words 100 wide
        // put the number at -72 and the words from -28 to 72. Two digits stand 17 to either side
        // of that point, and the words move 17 further right.
        float middle = -(Wide + inRow.Width) / 2f;
        numbers[0].At = new Vector2(two ? middle - Half : middle, 0f);
        numbers[1].At = new Vector2(middle + Half, 0f);
        foreach (Sprite star in stars) star.At = new Vector2(middle, 0f);
        inRow.At = new Vector2(middle + Wide + (two ? Half : 0f), 0f);
        numbers[0].Object.Scale = numbers[1].Object.Scale = new Vector3(two ? 0.8f : 1f);
        for (int i = 0; i < Math.Min(2, digits.Length); i++)
        {
            numbers[i].Picture = $"InGame_Combo_{digits[i]}";
        }
    }

    public void TurnStars(float degrees)
    {
        // Adds to both angles, so the strokes stay opposite each other.
        foreach (Sprite star in stars) star.Object.Angles += new Vector3(0f, 0f, degrees);
    }

    void AddPlaces(int count)
    {
        while (places.Count < count)
        {
            Label digit = new("", TextStyles.Countdown) { Name = "NumText" };
            places.Add(digit);
            // The wrapper is what `ShowTableMoney` reaches through `Parent`. Names count from 1,
            // as the label is already in the list.
            TableMoney.Children = [new SceneObject($"GoldNum{places.Count}") { Children = [digit] }];
        }
    }

    static Badge Wins(string name, float x) => new() { Name = name, Face = Palette.Ink3, Height = 30, At = new(x, First), On = false };
}
