/*
 * Shows one cue with its stats as bars, beside the characters of the team that raise them. The cue
 * is kept in CueDetailPopupModel, so other menus can set it before they ask for the pop-up. Both
 * ways to open end in Refresh, which fills the window and then the bars; a change of the team runs
 * Refresh again. TeamHelp supplies the characters to the bars and to the helper places alike.
 */
namespace Felthaven.Game.Cues.Detail;

/// <summary>A cue's details: its stats, and the characters of the team that improve them.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Cue/CueDetailPopup")]
sealed partial class CueDetailPopupController : PopupController
{
    /// <summary>
    /// Places for characters in the window. Fill shows no more than this, while the bars add up
    /// whatever TeamHelp returns.
    /// </summary>
    const int Helpers = 3;

    readonly WholeCue whole = new() { At = new(0f, 166f) };
    readonly Label name = new("", TextStyles.Title.OnChalk())
    {
        Pivot = Pivot.Left,
        At = new(-496f, 4f),
        Sizing = TextSizing.Shrink,
        Size = (320, 44),
    };
    readonly Sprite tick = new("check", 24, 24);
    readonly Label owned = new("", TextStyles.Name.OnChalk()) { Pivot = Pivot.Left };
    readonly CueStatBars bars = new(540, 55, isOnChalk: true) { At = new(-226f, -146f) };
    readonly HelpingCharacter[] helpers =
        [.. Enumerable.Range(0, Helpers).Select(static i => new HelpingCharacter { At = new(160f + 136f * i, -28f) })];

    readonly Label nobody = new("", TextStyles.Body.OnChalk() with { Colour = Palette.QuietOnChalk })
    {
        Key = Say.SomeCharactersMakeEveryCueBetter,
        At = new(296f, -84f),
        LineWidth = 360,
    };

    public CueDetailPopupController() => Window =
    [
        new PopUpPlane(1056, 608),
        whole, name, tick, owned, bars,
        new IconButton("icon_info", onChalk: true, side: 44)
        {
            Name = "What cues can do",
            At = new(22f, 4f),
            Clicked = ReferenceManager.ShowCueInfoPopup,
        },
        new Slab(Planes.White, 2, 280) { Colour = Palette.ChalkControl, At = new(73f, -124f) },
        .. helpers, nobody,
        MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large)
        {
            Width = 240,
            At = new(296f, -232f),
            Clicked = HideView,
        },
        new IconButton("icon_close") { Name = "Close", At = new(524f, 300f), Clicked = HideView },
    ];

    static CueDetailPopupModel Data => CueDetailPopupModel.Instant;

    /// <summary>Shows the cue that has been set before, for example by the collection.</summary>
    [Hears(nameof(ReferenceManager.OpenCueDetailPopup))]
    [Hears(nameof(ReferenceManager.OpenCueDetailPopupInside))]
    void Open()
    {
        // Without a cue there is nothing to fill, so the pop-up stays closed.
        if (Data.CurrentCueData == null) return;
        Refresh();
        ShowView();
    }

    [Hears(nameof(ReferenceManager.OpenCueDetailFromCueData))]
    void Open(CueData cue)
    {
        // The cue must be stored first, because Open and Refresh read it from the model.
        Data.SetCurrentCueData(cue);
        Open();
    }

    /// <summary>Also called when the team has changed: a press on a helper opens a pop-up that can remove it.</summary>
    [Hears(nameof(ReferenceManager.CharEquip))]
    void Refresh()
    {
        // The team can change before a cue has been chosen.
        if (Data.CurrentCueData is not { } cue) return;
        Fill(cue);
        // Indexed by CueStat, like the cue's own stats. Characters with the same stat add up: 3
        // and 5 give 8.
        int[] help = new int[UIDefine.CueStatCount];
        foreach ((_, CueStat stat, int by) in TeamHelp()) help[(int)stat] += by;
        bars.Set(cue.Stats, help);
    }

    void Fill(CueData cue)
    {
        whole.Set(cue);
        name.Text = cue.Name;
        owned.Text = Wording.ItemOwned(cue.Owned);
        tick.On = cue.Owned;
        // The writing ends where the text does, but at most at the label's width, to which long
        // names shrink. The text must therefore be set before this is measured.
        float right = name.At.X + MathF.Min(name.Writing.Width, name.Width) + Space.Inside;
        tick.At = new(right + 12f, 2f);
        // With the tick, the words move 30 to the right: 24 for the tick and 6 for a gap.
        owned.At = new(right + (cue.Owned ? 30f : 0f), 2f);

        (CharacterData_Global Who, CueStat Stat, int By)[] team = [.. TeamHelp()];
        nobody.On = team.Length == 0;
        for (int i = 0; i < helpers.Length; i++)
        {
            // Places beyond the team's helpers are hidden, so none keeps a character from an
            // earlier call.
            helpers[i].On = i < team.Length;
            if (i < team.Length) helpers[i].Set(team[i].Who, team[i].Stat, team[i].By);
        }
    }

    /// <summary>The team's characters that improve cues, and by how much.</summary>
    static IEnumerable<(CharacterData_Global Who, CueStat Stat, int By)> TeamHelp()
    {
        foreach (CharacterData_Global? character in CharacterModel_Global.Instant.equipCharData)
        {
            // Skips empty places in the team and characters without a passive skill.
            if (character?.PassiveSkill is not { } skill) continue;
            // The skills for cues are numbered in the order of CueStat, beginning with power. An
            // index 2 above that of power gives 2, which is spin; a skill outside the range has
            // nothing to do with cues and is left out.
            int stat = skill.Index - (int)CHAR_SKILL_TYPE.CHAR_SKILL_POWER_STAT;
            if (stat is >= 0 and < UIDefine.CueStatCount) yield return (character, (CueStat)stat, skill.Value);
        }
    }
}
