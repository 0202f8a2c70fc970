using Felthaven.Core.Data.Views;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Slots.Machine;

/// <summary>
/// A hint above the machine. It explains one of the prizes, or why ten spins are better than single ones. Unasked, prizes are explained
/// only a few times.
/// </summary>
sealed class SlotHintInfo : Widget
{
    /// <summary>How long an unasked hint waits, so that the player can look at the prizes first.</summary>
    public const float LaterDelay = 3f;

    const float FadeTime = 0.5f, AskedFadeTime = 0.2f, StayTime = 5f, BeforeGuide = 1f;
    const float Right = 1180f, Top = 96f, Most = 312f, Sides = 14f, IconSide = 36f, TextPlace = 60f, TipInside = 24f;
    const int TimesEach = 2, CharactersPage = 4;

    static readonly PlaneStyle plane = Planes.Chalk with { Radius = 16f };

    /// <summary>First the hint about what every spin pays, then one for each well, a field above the reels that counts a prize.</summary>
    static readonly (string Counter, SLOT_TREE_TYPE Tree, float Well)[] hints =
    [
        ("ExpCount", SLOT_TREE_TYPE.BASIC, 0f), ("ItemSlot1", SLOT_TREE_TYPE.BASIC, 479f), ("ItemSlot2", SLOT_TREE_TYPE.ULTRAWIN, 690f),
        ("ItemSlot3", SLOT_TREE_TYPE.MEGAWIN, 901f), ("ItemSlot4", SLOT_TREE_TYPE.BIGWIN, 1112f),
    ];

    readonly Sprite icon = new("", (int)IconSide, (int)IconSide);
    readonly Label title = new("", TextStyles.Value.OnChalk())
    {
        Pivot = Pivot.Left,
        Sizing = TextSizing.Shrink,
        Size = ((int)(Most - TextPlace - Sides), 20),
    };
    readonly Label text = new("", TextStyles.Caption.OnChalk())
    {
        Pivot = Pivot.Left,
        Sizing = TextSizing.Shrink,
        Size = ((int)(Most - TextPlace - Sides), 18),
    };
    readonly AlphaTween fade = new() { Enabled = false };

    float leavesIn, guideIn, well;

    public SlotHintInfo()
    {
        On = false;
        Height = 56;
        With = [fade];
        Children = [icon, title, text];
    }

    /// <summary>Shows a hint that the player hasn't seen often enough. False if there is none left.</summary>
    public bool ShowRandomHint(SlotMachineInfo machine)
    {
        int[] left = [.. Enumerable.Range(0, hints.Length).Where(IsLeft)];
        return left.Length > 0 && ShowLimitHint(machine, left[Stage.Random.Whole(0, left.Length)]);
    }

    /// <summary>Shows a hint unless the player has seen it often enough; then it returns false.</summary>
    /// <param name="machine">The machine whose prize the hint explains.</param>
    /// <param name="hint">0 for what every spin pays, from 1 on for the wells.</param>
    public bool ShowLimitHint(SlotMachineInfo machine, int hint)
    {
        if (!IsLeft(hint)) return false;
        PrefsX.SetInt(hints[hint].Counter, PrefsX.GetInt(hints[hint].Counter) + 1);
        ShowSelelct(machine, hint, LaterDelay);
        return true;
    }

    /// <summary>Shows a hint, however often the player has seen it.</summary>
    public void ShowSelelct(SlotMachineInfo machine, int hint, float delay = 0f)
    {
        if (machine.Prizes is not { } prizes) return;
        (string Counter, SLOT_TREE_TYPE tree, float place) = hints[hint];
        string what = hint == 0 ? Texts.Get(Say.ComesWithEverySpin) : Description(prizes, tree);
        Show(SlotUtils.GetReelTreeSpriteName(prizes, tree), SlotUtils.GetSlotRewardItemName(prizes, tree), what, delay, place);
    }

    /// <summary>Shows what the player gains by buying ten spins together.</summary>
    public void ShowBenefit(SlotMachineInfo machine, float delay = 0f)
    {
        BS_SLOT_TABLE row = machine.tableSlot;
        int saved = 10 * row.spin_Coin_Value - row.spin10_Coin_Value;
        string text = saved > 0 ? Say.YouSaveDiamonds(saved) : Texts.Get(Say.WithPiecesOfACharacter);
        Show(row.Bonus_10spin_icon, Texts.Get(Say.TenSpins), text, delay, 0f);
    }

    /// <summary>
    /// Called after a big win. Opens the guide's page about characters twice at most, the second time by chance. Returns false if it
    /// doesn't.
    /// </summary>
    public bool ShowGuide(SlotMachineInfo machine)
    {
        const int Again = 30;
        int times = PrefsX.GetInt("SlotGuideChar");
        if (TutorialManager.IsTutorialMode || times >= TimesEach || (times > 0 && Stage.Random.Whole(0, 100) >= Again)) return false;
        PrefsX.SetInt("SlotGuideChar", times + 1);
        ShowSelelct(machine, 0);
        guideIn = BeforeGuide;
        return true;
    }

    public void Hide()
    {
        On = false;
        guideIn = 0f;
    }

    protected override void OnFrame()
    {
        if (guideIn > 0f && (guideIn -= Clock.Delta) <= 0f) ReferenceManager.ShowGuidePagePopup(CharactersPage);
        if ((leavesIn -= Clock.Delta) <= 0f) Hide();
    }

    protected override void OnLayout()
    {
        float width = MathF.Min(Most, TextPlace + MathF.Max(title.Writing.Width, text.Writing.Width) + Sides);
        Width = (int)width;
        TopLeft = (Right - width, Top);
        Rect area = Area;
        icon.At = new(area.Left + Sides + IconSide / 2f, area.Centre.Y + 2f);
        title.At = new(area.Left + TextPlace, area.Centre.Y + 11f);
        text.At = new(area.Left + TextPlace, area.Centre.Y - 9f);
    }

    protected override void Paint(Canvas canvas)
    {
        Rect area = Area;
        canvas.Plane(plane, area, Colour);
        float tip = area.Left + well - (Right - area.Width);
        if (tip < area.Left + TipInside || tip > area.Right - TipInside) return;
        canvas.Sprite("tip", new Rect(tip - 11f, area.Bottom - 11f, 22f, 13f), Palette.Chalk.Faded(Colour.Alpha));
    }

    void Show(string picture, string called, string what, float delay, float place)
    {
        icon.Picture = picture;
        icon.FitInto((int)IconSide);
        (title.Text, text.Text, well) = (called, what, place);
        leavesIn = delay + StayTime;
        guideIn = 0f;
        On = true;
        TweenUtils.Set(fade, 0f, 1f, delay > 0f ? FadeTime : AskedFadeTime, Curve.Linear);
        fade.Delay = delay;
    }

    static bool IsLeft(int hint) => PrefsX.GetInt(hints[hint].Counter) < TimesEach;

    static string Description(SlotGachaGroupInfo prizes, SLOT_TREE_TYPE tree) => prizes[tree] switch
    {
        { ItemType: (int)SLOT_REWARD_TYPE.MONEY } prize => Texts.Get($"601001{prize.ItemIndex:00}"),
        { ItemType: (int)SLOT_REWARD_TYPE.MATERIAL } prize when TableUtil.Find<BS_MATERIAL>(prize.ItemIndex) is { } row =>
            Texts.Get($"{row.Material_Des}"),
        _ => "",
    };
}
