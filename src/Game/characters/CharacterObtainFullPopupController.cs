/*
 * Fills a popup with one drawn character when the gacha event arrives, and plays a short entrance
 * for it. Show takes suit, portrait and name from the character's table row and calls ShowView as
 * its last step, so that the widgets already hold the new content. InitData starts the sound, the
 * growth of the whole plane, the rays and the figure's jump. A drawn level above 0 stands for a
 * whole character; at 0 the draw brought pieces, and the badge and the detail line change
 * accordingly.
 */
namespace Felthaven.Game.Characters;

/// <summary>Presents a character: a legend of whom pieces were drawn, or anyone whose picture is now complete.</summary>
[Menu("GUI/UI_Lobby/PopupMenu/Character/CharacterObtainFullPopup")]
sealed partial class CharacterObtainFullPopupController : ObtainedPopupController
{
    const int ClothWidth = 520, ClothHeight = 304;
    const float GrowTime = 0.12f, RayTime = 0.7f;

    readonly TableBed cloth = new(Palette.EightBall, ClothWidth, ClothHeight) { At = new(0f, 104f) };
    /// <summary>
    /// The figure's pivot is its bottom, so -304 / 2 - 10 = -162 puts its foot 10 units beneath the
    /// clip's lower edge at -152. While it stands, the picture's bottom edge is therefore cut off
    /// by the cloth.
    /// </summary>
    readonly MovingFigure figure = new(ClothHeight) { At = new(0f, -ClothHeight / 2f - 10f) };
    readonly SuitSign suit = new(48) { At = new(-224f, 220f) };
    readonly Badge pieces = new() { Face = Palette.Ink0, Ring = 0f, Sides = 26, Height = 36, Pivot = Pivot.Right, At = new(248f, 220f) };
    readonly Label name = new("", TextStyles.Title.OnChalk()) { At = new(0f, -130f), Sizing = TextSizing.Shrink, Size = (500, 42) };
    readonly Label detail = new("", TextStyles.Name.OnChalk()) { At = new(0f, -88f), Sizing = TextSizing.Shrink, Size = (500, 26) };
    readonly ScaleTween growth = new() { Enabled = false };
    readonly AlphaTween fading = new() { From = 1f, To = 0f, Duration = RayTime, Curve = Curve.EaseIn, Enabled = false };
    readonly ScaleTween spreading = new() { From = new(0.8f), To = new(1.15f), Duration = RayTime, Curve = Curve.EaseOut, Enabled = false };

    public CharacterObtainFullPopupController() => Window =
    [
        new SceneObject("Legend")
        {
            Components = [growth],
            Children =
            [
                new PopUpPlane(560, 552), cloth,
                new Panel
                {
                    Depth = 1,
                    At = new(0f, 104f),
                    Clip = Rect.Centred(ClothWidth, ClothHeight),
                    Children =
                    [
                        new SceneObject("Rays")
                        {
                            Components = [new Panel { Depth = 1 }, fading, spreading],
                            Children = [.. ChalkRays.Ring(16, 150f, 30)],
                        },
                        figure,
                    ],
                },
                new Panel { Depth = 2, Children = [suit, pieces] },
                detail, name,
                MainButton = new MenuButton(Say.Collect, ButtonKind.Primary, ButtonSize.Large)
                {
                    Width = 240,
                    At = new(0f, -204f),
                    Clicked = HideView,
                },
            ],
        },
    ];

    protected override void InitData()
    {
        JukeBox.Instant.Play(UIDefine.SFX_EarnCue, false);
        TweenUtils.Set(growth, new Vector3(0.6f), Vector3.One, GrowTime, Curve.EaseIn);
        // The fading and the spreading belong to the same object, so one call restarts both from
        // the beginning for each showing.
        fading.Object.RestartTweens();
        // The delay equals the growth's duration: the jump's progress starts at -0.12 / 0.5 =
        // -0.24 and reaches 0 after 0.12 seconds, when the plane has its full size.
        figure.Jump(GrowTime);
    }

    [Hears(nameof(ReferenceManager.ReceiveGachaCharacter))]
    void Show(CharacterData drawn, Action? then)
    {
        GoOnWith(then);
        CharacterType_Global suitOf = (CharacterType_Global)drawn.Table.TypeIndex;
        cloth.Cloth = suitOf.Cloth;
        suit.Suit = suitOf;
        figure.Figure = drawn.Table.CharSprite_name;
        pieces.Text = drawn.Level > 0 ? LevelText.Of(drawn.Level) : Say.PieceX(drawn.Pieces);
        name.Text = Texts.Get(drawn.Table.Char_Name);
        // Asks for the player's own card, since the drawn data holds just this draw. A character
        // that the model doesn't know counts as not grown.
        bool isGrown = CharacterModel_Global.Instant.myCharacterData.TryGetValue(drawn.Table.index, out CharacterData_Global? own)
            && own.charLevel >= CharacterData_Global.MAX_CHAR_LEVEL;
        // The drawn level is checked first, so a whole character shows its skills even if the
        // player's card is at the highest level. Pieces show their worth in gold for a grown card,
        // or else the word for the rareness.
        detail.Text = drawn.Level > 0 ? SkillsOf(drawn)
            : isGrown ? Say.EachFurtherPieceIsWorthGold(AmountText.ConvertNumberText(drawn.Table.Reward_Value))
            : RarenessSign.WordOf(drawn.Table.Grade);
        ShowView();
    }

    /// <summary>Names of the skills that the character has from now on.</summary>
    static string SkillsOf(CharacterData whole)
    {
        CharSkill_Global?[] skills =
            [CharSkill_Global.Active(whole.Table.index, whole.Level), CharSkill_Global.Passive(whole.Table.index, whole.Level)];
        // OfType drops the nulls of missing skills, so a single skill stands without a separator,
        // and none gives an empty text.
        return string.Join("  ·  ", skills.OfType<CharSkill_Global>().Select(static skill => skill.Name));
    }
}
