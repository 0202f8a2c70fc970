/*
 * Builds a pop-up that explains the four stats of a cue, one row each with a sign, a name and a
 * sentence. The constructor makes all rows by running Explain over the stats array. No cue is
 * involved, so Open has nothing to fill in before it shows the window.
 */
namespace Felthaven.Game.Cues.Detail;

/// <summary>What the four values of a cue are good for.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Cue/CueInfoPopup")]
sealed partial class CueInfoPopupController : PopupController
{
    /// <summary>
    /// Text key of the first sentence; a row adds its index, so SPIN at index 2 reads 71290013. The
    /// order of stats therefore has to match the order of these texts.
    /// </summary>
    const int FirstText = 71290011;
    const float Step = 84f;

    static readonly CueStat[] stats = [CueStat.POWER, CueStat.AIM, CueStat.SPIN, CueStat.TIME];

    public CueInfoPopupController() => Window =
    [
        new PopUpPlane(640, 544),
        new Label("", TextStyles.Title.OnChalk())
        {
            Key = Say.WhatACueCanDo,
            At = new(0f, 218f),
            Sizing = TextSizing.Shrink,
            Size = (540, 44),
        },
        .. stats.SelectMany(Explain),
        MainButton = new MenuButton(Say.Ok, ButtonKind.Primary, ButtonSize.Large) { Width = 240, At = new(0f, -208f), Clicked = HideView },
    ];

    [Hears(nameof(ReferenceManager.OpenCueInfoPopup))] void Open() => ShowView();

    static IEnumerable<SceneObject> Explain(CueStat stat, int line)
    {
        // Gives 138, 54, -30 and -114 for the four rows; a fifth would land at -198, on top of the
        // button.
        float y = 138f - line * Step;
        yield return new Slab(Planes.White, 56, 56) { Colour = Palette.Ink2, At = new(-252f, y) };
        yield return new Sprite(CueUtils.CueSpecialitySprite(stat), 40, 40) { At = new(-252f, y) };
        yield return new Label("", TextStyles.Item.OnChalk())
        {
            Key = CueStatBars.NameOf(stat),
            Pivot = Pivot.Left,
            At = new(-208f, y + 15f),
        };
        yield return new Label("", TextStyles.Detail.OnChalk())
        {
            Key = $"{FirstText + line}",
            Pivot = Pivot.Left,
            At = new(-208f, y - 14f),
            Sizing = TextSizing.Shrink,
            Size = (484, 22),
        };
    }
}
