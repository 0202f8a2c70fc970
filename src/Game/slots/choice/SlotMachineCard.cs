/*
 * Draws a pressable card for a group of slot machines and works out whether one of them can be
 * played. The machines come best first, and the first sets the card's colours, its large coin and
 * its info popup. Refresh must run after each change of the player's coins: it sets the amounts,
 * the badge, the Free button and the lock, which layout and painting then use. The owner supplies
 * the action through Play and marks the card through IsChosen.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Choice;

/// <summary>A card for one or more slot machines, with reels and the player's coins for them.</summary>
sealed class SlotMachineCard : Pressable
{
    /// <summary>
    /// When Sunk is 1, the face has moved down by all but one unit of the card's depth.
    /// </summary>
    const float Sinks = Ui.Look.Depth.L - 1f, Frame = 5f, Rounding = 30f;
    const float ReelTop = 22f, ReelGap = 6f, ReelShare = 0.205f;
    const float Shut = 0.45f, CountStep = 32f;
    const int ManyCoins = 11;

    /// <summary>
    /// One row for each reel from left to right, its symbols from top to bottom. The middle one
    /// lies on the line.
    /// </summary>
    static readonly string[,] symbols =
    {
        { "reel_bar01", "reel_cherry", "reel_big" },
        { "reel_cherry", "reel_mega", "reel_bar02" },
        { "reel_ultra", "reel_joker", "reel_bar03" },
    };

    /// <summary>
    /// For the diamond card: the middle symbols are the same on all three reels, so the line shows
    /// a win.
    /// </summary>
    static readonly string[,] best =
    {
        { "reel_cherry", "reel_ultra", "reel_bar01" },
        { "reel_bar03", "reel_ultra", "reel_cherry" },
        { "reel_mega", "reel_ultra", "reel_joker" },
    };

    readonly bool leads;
    readonly ButtonLook look;
    readonly PlaneStyle front,
        chosen = new() { Radius = Rounding + Frame, Edge = new EdgeLine(Frame, new GradientStop(0f, Palette.Chalk)) };
    readonly Sprite metal;
    readonly Label name;
    readonly SlotMachineInfo[] machines;
    /// <summary>
    /// Has the same order as machines; Refresh relies on the shared index.
    /// </summary>
    readonly (Sprite Coin, Label Amount)[] counts;
    readonly IconButton about;
    readonly Badge many = new("10+") { Height = 30, Sides = 18 };
    readonly MenuButton free = new(Say.Free, ButtonKind.Primary) { Name = "Free", Width = 108 };
    readonly Sprite closed = new("Lock", 84, 84);

    /// <param name="machines">The machines that the card stands for, the best first.</param>
    public SlotMachineCard(SlotMachineInfo[] machines, int width, int height)
    {
        // Comes first, because Info reads machines[0] in the lines below. The array must therefore
        // hold at least one machine.
        this.machines = machines;
        leads = Info.slotType == SLOT_TYPE.DIAMOND;
        Name = $"SlotMachine {(int)Info.slotType + 1}";
        Size = (width, height);
        SlotLook colours = SlotLook.Of(Info.slotType);
        Colour cloth = leads ? colours.Cloth : colours.Cloth.MixedWith(Palette.Ink0, 0.18f);
        look = new ButtonLook(Planes.ModeCard(cloth) with { Radius = Rounding });
        front = Planes.ModeCardFront(cloth, 0f) with { Radius = Rounding };
        counts = [.. machines.Select(static machine =>
            (new Sprite(Picture(machine), 26, 26), new Label("", TextStyles.Item) { Name = $"{machine.Currency}", Pivot = Pivot.Left }))];
        Children =
        [
            metal = new Sprite(Picture(Info), leads ? 72 : 68, leads ? 72 : 68),
            name = new Label("", TextStyles.Question)
            {
                Key = leads ? colours.Name : Say.SlotCoins,
                Pivot = Pivot.Left,
                Sizing = TextSizing.Shrink,
                Size = (leads ? 172 : 150, 40),
            },
            .. counts.Select(static count => count.Coin), .. counts.Select(static count => count.Amount),
            about = new IconButton("icon_help", side: leads ? 52 : 48) { Clicked = ShowSlotInfoPopup },
            free, many, closed,
        ];
    }

    /// <summary>The card's best machine.</summary>
    public SlotMachineInfo Info => machines[0];

    /// <summary>The best machine that the player can pay for or play for free. If there is none, the card's best machine.</summary>
    public SlotMachineInfo Playable => Array.Find(machines, IsOpen) ?? Info;

    /// <summary>Whether the player can play one of the machines. Always true for the diamond machine.</summary>
    public bool isActive { get; private set; }

    /// <summary>Whether the player has pressed the card, and its machine is about to open.</summary>
    public bool IsChosen { get; set; }

    /// <summary>
    /// The card and its Free button share one action, so it makes no difference which of them is
    /// pressed.
    /// </summary>
    public Action? Play
    {
        set => Clicked = free.Clicked = value;
    }

    /// <summary>Counts the player's coins again.</summary>
    public void Refresh()
    {
        // False until the first Refresh, so a card other than the diamond one starts out locked.
        isActive = leads || Array.Exists(machines, IsOpen);
        for (int i = 0; i < machines.Length; i++)
            counts[i].Amount.Text = AmountText.ConvertNumberText(CoinsFor(machines[i]), isConvert: false);
        // The badge says more than ten, so 10 coins don't bring it up but 11 do. The coins of
        // different machines are not added together.
        many.On = !leads && Array.Exists(machines, static machine => CoinsFor(machine) >= ManyCoins);
        // Depends on the best machine alone, whereas IsOpen accepts a free spin on any of them.
        free.On = SlotUtils.IsFirstSpinsFree(Info);
        closed.On = !isActive;
    }

    protected override void OnLayout()
    {
        // Sinks by the same distance as the face in Paint, so labels and buttons stay in place on
        // it during a press.
        Rect area = Area.Moved(0f, -Sunk * Sinks);
        float left = area.Left + 24f, line = area.Top - area.Height / 2f + 3f;
        metal.At = new(left + metal.Width / 2f, line + (leads ? 124f : 108f));
        name.At = new(left, line + (leads ? 42f : 46f));
        for (int i = 0; i < counts.Length; i++)
        {
            // The first coin is 38 units below the name, each further one 32 lower.
            counts[i].Coin.At = new(left + 13f, name.At.Y - 38f - (CountStep * i));
            counts[i].Amount.At = new(left + 34f, counts[i].Coin.At.Y);
        }

        float foot = area.Bottom + Ui.Look.Depth.L + 24f;
        free.At = new(left + free.Width / 2f, foot + 26f);
        // Moves right by 116 units, the Free button's 108 and a gap of 8, when that button shows.
        about.At = new(left + about.Width / 2f + (free.On ? free.Width + 8f : 0f), foot + 26f);
        many.At = new(area.Right - 30f, area.Top - 4f);
        closed.At = Reel(area, 1).Centre;
    }

    protected override void Paint(Canvas canvas)
    {
        // A locked card is mixed with 0.55 of the dark ink. The front plane and the chosen frame
        // below use the plain colour and stay undimmed.
        Colour tint = isActive ? Colour : Colour.MixedWith(Palette.Ink0, 1f - Shut);
        look.Paint(canvas, Area, Sunk, true, tint);
        // Leaves out the strip at the bottom that shows the card's depth.
        Rect face = Rect.Between(Area.Left, Area.Bottom + Ui.Look.Depth.L, Area.Right, Area.Top).Moved(0f, -Sunk * Sinks);
        float line = Reel(face, 0).Centre.Y, from = Reel(face, 0).Left - 34f;
        // Painted before the reels, which then cover it where they stand. It starts 34 units left
        // of the first reel and ends at the card's right edge.
        canvas.Box(new Rect(from, line - 1.25f, face.Right - from, 2.5f), Palette.Chalk.Faded(tint.Alpha));
        canvas.Sprite("sight", Rect.Centred(new(from, line), 12f, 12f), Palette.Chalk.Faded(tint.Alpha));
        for (int reel = 0; reel < 3; reel++) PaintReel(canvas, Reel(face, reel), reel, tint);
        canvas.Plane(front, face, Colour);
        // The frame grows by 5 units and its radius is larger by 5 too, 35 instead of 30, so it
        // follows the card's corners evenly.
        if (IsChosen) canvas.Plane(chosen, face.Grown(Frame), Colour);
    }

    void PaintReel(Canvas canvas, Rect reel, int place, Colour tint)
    {
        float side = reel.Width * 0.78f, step = reel.Height * 0.43f;
        canvas.Sprite("reel_well", reel, tint);
        // The upper and lower symbols sit 0.43 of the height from the centre and may reach past
        // the reel, so they are cut off 2 units inside its edge. PopClip must follow before the
        // shade.
        canvas.PushClip(reel.Grown(-2f));
        for (int row = 0; row < 3; row++)
            canvas.Sprite(
                (leads ? best : symbols)[place, row], Rect.Centred(reel.Centre + new Vector2(0f, (1 - row) * step), side, side), tint);
        canvas.PopClip();
        canvas.Sprite("reel_shade", reel, tint);
    }

    Rect Reel(Rect face, int place)
    {
        float width = face.Width * ReelShare, height = face.Height - (2f * ReelTop);
        // Counts from the right edge, where a margin of 20 stays free. On a card 576 wide a reel
        // is about 118 wide, and the reels begin about 386, 262 and 138 units left of the edge.
        return new(face.Right - 20f - (3 - place) * width - (2 - place) * ReelGap, face.Bottom + ReelTop, width, height);
    }

    /// <summary>
    /// Either enough coins or a free first spin will do. Refresh and Playable both use this test,
    /// so an unlocked card agrees with the machine it opens.
    /// </summary>
    static bool IsOpen(SlotMachineInfo machine) => SlotUtils.CheckSlotCoinRemain(machine) || SlotUtils.IsFirstSpinsFree(machine);

    static long CoinsFor(SlotMachineInfo machine) => UIDefine.GetProfileMoneyAmount(machine.Currency);

    static string Picture(SlotMachineInfo machine) => UIDefine.ServerMoneyTypeToMaterialName(machine.Currency);

    void ShowSlotInfoPopup() => ReferenceManager.ShowSlotInfoPopup(Info);
}
