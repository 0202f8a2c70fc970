/*
 * Draws one club on a card: a ClubHead on top, and below it the club's facts, a loading sign or
 * nothing. The constructor builds and places the parts once, from the top down; later calls only
 * fill them, move the trophy count and switch parts on or off. Show keeps the club for the button
 * that opens its trophies, while this week's points come separately through ShowWeek. A card
 * starts out empty, and ShowNothing, Wait and Show can then follow in any order.
 */
namespace Felthaven.Game.Clubs;

/// <summary>A club's details: members, points, rank, best trophies and texts.</summary>
sealed class ClubCard : Widget
{
    public const int CardWidth = 408, CardHeight = 592;

    const int Trophies = 4;
    const float FirstFact = 156f, FactStep = 26f;

    static readonly Sheet sheet = new(CardWidth, CardHeight);
    static readonly PlaneStyle plane = Planes.Panel with { Radius = Corner.Card, Side = 0x0F121A, Depth = 6f };

    readonly ClubHead head = new() { At = sheet.Place(204, 66) };
    readonly SceneObject facts = new("Facts"), waiting = LoadingSign.Build();
    /// <summary>
    /// Week is placed only on the player's own card. On another club's card it belongs to no line,
    /// so ShowWeek changes nothing visible there.
    /// </summary>
    readonly Label total = Value(246), rank = Value(388), week = Value(246), checkIns = Value(246);
    readonly Label checkInsBefore = new("", TextStyles.Detail) { Pivot = Pivot.Right, Sizing = TextSizing.Shrink, Size = (130, 22) };
    readonly Label trophyCount = new("", TextStyles.Number with { Colour = Palette.QuietOnInk }) { Pivot = Pivot.Left };
    readonly Label trophyCaption = new("", TextStyles.Number) { Key = Say.Trophies, Pivot = Pivot.Left };
    readonly Sprite[] cups = [.. Enumerable.Range(0, Trophies).Select(static _ => new Sprite("", 48, 54))];
    readonly Label[] cupNames =
    [
        .. Enumerable.Range(0, Trophies)
            .Select(static _ => new Label("", TextStyles.Caption) { Sizing = TextSizing.Shrink, Size = (88, 36) }),
    ];
    readonly ClubWords words;

    ClubData club = new();

    /// <param name="isOwn">Adds what only members see: this week's points and the leader's notice.</param>
    public ClubCard(bool isOwn = false)
    {
        Size = (CardWidth, CardHeight);
        words = new ClubWords(isOwn, isOwn ? 134 : 204);
        (string Caption, Label[] Values)[] lines = isOwn
            ? [(Say.InTotal, [total, rank]), (Say.ThisWeek, [week]), (Say.CheckedIn, [checkIns, checkInsBefore])]
            : [(Say.InTotal, [total, rank]), (Say.CheckedIn, [checkIns, checkInsBefore])];
        // Distance from the card's top to the next line. The own card has three lines, at 156, 182
        // and 208, which leave it at 234; another club's card has two, which leave it at 208, so
        // everything below sits 26 higher there.
        float down = FirstFact;
        List<SceneObject> parts = [];
        foreach ((string caption, Label[] values) in lines)
        {
            parts.Add(new Label("", TextStyles.Detail)
            {
                Key = caption,
                Pivot = Pivot.Left,
                At = sheet.Place(20, down),
                Sizing = TextSizing.Shrink,
                Size = (104, 22),
            });
            foreach (Label value in values) value.At = sheet.Place(value == rank || value == checkInsBefore ? 388 : 246, down);
            parts.AddRange(values.Select(static value => value.Object));
            down += FactStep;
        }

        parts.Add(new Slab(Planes.Rail, 368, 2) { At = sheet.Place(204, down - 2) });
        trophyCaption.At = sheet.Place(20, down + 24);
        MenuButton all = new(Say.All, size: ButtonSize.Small)
        {
            Name = "Trophies",
            Width = 88,
            At = sheet.Place(344, down + 26),
            Clicked = ShowTrophies,
        };
        for (int i = 0; i < Trophies; i++)
        {
            cups[i].At = sheet.Place(66 + 92 * i, down + 82);
            cupNames[i].At = sheet.Place(66 + 92 * i, down + 130);
            cupNames[i].Writing.Level = Level.Top;
        }

        // A part's place is its middle, so half the height is added to keep the top edge 154 below
        // the facts, whatever the height.
        words.At = sheet.Place(204, down + 154 + words.Height / 2f);
        facts.Children = [.. parts, trophyCaption, trophyCount, all, .. cups, .. cupNames, words];
        waiting.Position = new(0f, -60f, 0f);
        Children = [head, facts, waiting];
        ShowNothing();
    }

    /// <summary>Shows a loading sign until the club arrives.</summary>
    public void Wait()
    {
        // Has to come first, since it switches the loading sign off as well.
        ShowNothing();
        waiting.On = true;
    }

    /// <summary>Called when the page opens: shows the leader's notice first, not the text that the player read last.</summary>
    public void BeginWithNotice() => words.Reset();

    public void ShowNothing()
    {
        facts.On = waiting.On = false;
        head.ShowNothing();
    }

    public void Show(ClubData shown)
    {
        club = shown;
        waiting.On = false;
        facts.On = true;
        head.Show(shown);
        // The buff is that of the player's own club, so another club's card doesn't get the ring.
        // The head's Show leaves HasBonus as it was, so it has to be set again for each club.
        head.HasBonus = NetData.Instant.isMyClubID(shown.GuildSerial) && MyClubMenuModel.Instant.isBuffActive;
        total.Text = Say.PointsOfMember(AmountText.ConvertNumberText(shown.TotalScore));
        rank.Text = shown.RankText;
        checkIns.Text = Say.CheckedInToday(shown.NewAttendanceCount);
        checkInsBefore.Text = Say.Before(shown.OldAttendanceCount);
        trophyCount.Text = $"{shown.Trophies.TrophyTotalCount}";
        // Follows the width of the caption, which changes with its text, at a distance of 12.
        trophyCount.At = trophyCaption.At + new Vector2(trophyCaption.Width + 12f, 0f);
        IReadOnlyList<RoomTrophyData> best = shown.Trophies.trophy_best;
        for (int i = 0; i < Trophies; i++)
        {
            // With two trophies, places 0 and 1 are filled and 2 and 3 hidden; a fifth trophy
            // would be left out.
            cups[i].On = cupNames[i].On = i < best.Count;
            if (i >= best.Count) continue;
            cups[i].Picture = best[i].Picture;
            cupNames[i].Text = Texts.Get(best[i].table.trophyNameLoc);
            cupNames[i].Colour = best[i].count > 0 ? Palette.Chalk : Palette.DisabledText;
        }

        words.Show(shown);
    }

    /// <summary>Shows this week's points, which arrive later than the rest, with the list of members.</summary>
    public void ShowWeek(int points) => week.Text = Say.PointsOfMember(AmountText.ConvertNumberText(points));

    protected override void Paint(Canvas canvas) => canvas.Plane(plane, Area, Colour);

    void ShowTrophies() => ReferenceManager.ShowClubInfoPopup(club);

    /// <summary>
    /// The right edge decides only the width here; the constructor sets the place. At 388, a width
    /// of 130 begins at 258 and so keeps 12 free after the column that ends at 246.
    /// </summary>
    static Label Value(int right) =>
        new("", TextStyles.Value) { Pivot = Pivot.Right, Sizing = TextSizing.Shrink, Size = (right > 300 ? 130 : 136, 22) };
}
