using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Choice;

/// <summary>A machine to choose, with its reels and the player's coins for it.</summary>
sealed class SlotMachineCard : Pressable
{
    const float Sinks = Ui.Look.Depth.L - 1f, Frame = 5f, Rounding = 30f;
    const float ReelTop = 22f, ReelGap = 6f, ReelShare = 0.205f;
    const float Shut = 0.45f;
    const int ManyCoins = 11;

    static readonly string[,] symbols =
    {
        { "reel_bar01", "reel_cherry", "reel_big" },
        { "reel_cherry", "reel_mega", "reel_bar02" },
        { "reel_ultra", "reel_joker", "reel_bar03" },
    };

    static readonly string[,] best =
    {
        { "reel_cherry", "reel_ultra", "reel_bar01" },
        { "reel_bar03", "reel_ultra", "reel_cherry" },
        { "reel_mega", "reel_ultra", "reel_joker" },
    };

    readonly bool leads;
    readonly ButtonLook look;
    readonly PlaneStyle front, chosen = new() { Radius = Rounding + Frame, Edge = new EdgeLine(Frame, new GradientStop(0f, Palette.Chalk)) };
    readonly Sprite metal, coin;
    readonly Label name, amount;
    readonly IconButton about;
    readonly Badge many = new("10+") { Height = 30, Sides = 18 };
    readonly MenuButton free = new("53200027", ButtonKind.Primary) { Name = "Free", Width = 108 };
    readonly Sprite closed = new("Lock", 84, 84);

    public SlotMachineCard(BS_SLOT_TABLE row, int width, int height)
    {
        Info = new(row);
        leads = Info.slotType == SLOT_TYPE.DIAMOND;
        Name = $"SlotMachine {(int)Info.slotType + 1}";
        Size = (width, height);
        SlotLook colours = SlotLook.Of(Info.slotType);
        Colour cloth = leads ? colours.Cloth : colours.Cloth.MixedWith(Palette.Ink0, 0.18f);
        look = new ButtonLook(Planes.ModeCard(cloth) with { Radius = Rounding });
        front = Planes.ModeCardFront(cloth, 0f) with { Radius = Rounding };
        string picture = UIDefine.ServerMoneyTypeToMaterialName(Info.Currency);
        Children =
        [
            metal = new Sprite(picture, leads ? 72 : 68, leads ? 72 : 68),
            name = new Label("", Letters.Question) { Key = colours.Name, Pivot = Pivot.Left, Sizing = TextSizing.Shrink, Size = (leads ? 172 : 150, 40) },
            coin = new Sprite(picture, 26, 26), amount = new Label("", Letters.Item) { Pivot = Pivot.Left },
            about = new IconButton("icon_help", side: leads ? 52 : 48) { Clicked = ShowSlotInfoPopup },
            free, many, closed,
        ];
    }

    public SlotMachineInfo Info { get; }

    /// <summary>The player can pay at least one spin, or need not.</summary>
    public bool isActive { get; private set; }

    /// <summary>It opens in a moment.</summary>
    public bool IsChosen { get; set; }

    public Action? Play
    {
        set => Clicked = free.Clicked = value;
    }

    /// <summary>Counts the player's coins again.</summary>
    public void Refresh()
    {
        long coins = UIDefine.GetProfileMoneyAmount(Info.Currency);
        bool isFree = SlotUtils.IsFirstSpinsFree(Info);
        isActive = leads || coins > 0 || isFree;
        IsChosen = false;
        amount.Text = AmountText.ConvertNumberText(coins, isConvert: false);
        many.On = !leads && coins >= ManyCoins;
        free.On = isFree;
        closed.On = !isActive;
    }

    protected override void OnLayout()
    {
        Rect area = Area.Moved(0f, -Sunk * Sinks);
        float left = area.Left + 24f, line = area.Top - area.Height / 2f + 3f;
        metal.At = new(left + metal.Width / 2f, line + (leads ? 124f : 102f));
        name.At = new(left, line + (leads ? 42f : 26f));
        coin.At = new(left + 13f, name.At.Y - 38f);
        amount.At = new(left + 34f, coin.At.Y);
        float foot = area.Bottom + Ui.Look.Depth.L + 24f;
        free.At = new(left + free.Width / 2f, foot + 26f);
        about.At = new(left + about.Width / 2f + (free.On ? free.Width + 8f : 0f), foot + 26f);
        many.At = new(area.Right - 30f, area.Top - 4f);
        closed.At = Reel(area, 1).Centre;
    }

    protected override void Paint(Canvas canvas)
    {
        Colour tint = isActive ? Colour : Colour.MixedWith(Palette.Ink0, 1f - Shut);
        look.Paint(canvas, Area, Sunk, true, tint);
        Rect face = Rect.Between(Area.Left, Area.Bottom + Ui.Look.Depth.L, Area.Right, Area.Top).Moved(0f, -Sunk * Sinks);
        float line = Reel(face, 0).Centre.Y, from = Reel(face, 0).Left - 34f;
        canvas.Box(new Rect(from, line - 1.25f, face.Right - from, 2.5f), Palette.Chalk.Faded(tint.Alpha));
        canvas.Sprite("sight", Rect.Centred(new(from, line), 12f, 12f), Palette.Chalk.Faded(tint.Alpha));
        for (int reel = 0; reel < 3; reel++) PaintReel(canvas, Reel(face, reel), reel, tint);
        canvas.Plane(front, face, Colour);
        if (IsChosen) canvas.Plane(chosen, face.Grown(Frame), Colour);
    }

    void PaintReel(Canvas canvas, Rect reel, int place, Colour tint)
    {
        float side = reel.Width * 0.78f, step = reel.Height * 0.43f;
        canvas.Sprite("reel_well", reel, tint);
        canvas.PushClip(reel.Grown(-2f));
        for (int row = 0; row < 3; row++)
            canvas.Sprite((leads ? best : symbols)[place, row], Rect.Centred(reel.Centre + new Vector2(0f, (1 - row) * step), side, side), tint);
        canvas.PopClip();
        canvas.Sprite("reel_shade", reel, tint);
    }

    Rect Reel(Rect face, int place)
    {
        float width = face.Width * ReelShare, height = face.Height - (2f * ReelTop);
        return new(face.Right - 20f - (3 - place) * width - (2 - place) * ReelGap, face.Bottom + ReelTop, width, height);
    }

    void ShowSlotInfoPopup() => ReferenceManager.ShowSlotInfoPopup(Info);
}
