/*
 * Shows one of a stage's prizes, read from the stage's parallel reward arrays. Show chooses
 * picture, amount and name by the kind of prize and hands them to Fill, and its result tells the
 * caller whether the card has something to display. IsTaken is set separately and Show leaves it
 * alone, so a card that gets another prize needs both.
 */
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Game.Missions.Stages;

/// <summary>A small card for one of a stage's prizes: its picture, amount and name.</summary>
sealed class StagePrize : Slab
{
    public const int CardWidth = 130, CardHeight = 74;

    readonly Sprite picture = new("", 32, 32) { At = new(-38f, 12f) };
    readonly Label count = new("", TextStyles.Name)
    {
        Name = "CountLabel",
        Pivot = Pivot.Left,
        At = new(-14f, 12f),
        Sizing = TextSizing.Shrink,
        Size = (72, 24),
    };
    readonly Label name = new("", TextStyles.Caption)
    {
        Name = "NameLabel",
        Pivot = Pivot.Left,
        At = new(-53f, -19f),
        Sizing = TextSizing.Shrink,
        Size = (106, 20),
    };
    readonly Sprite tick = new("icon_check", 20, 20) { At = new(50f, 22f), Colour = Palette.GoodLight };

    public StagePrize()
        : base(Planes.Panel, CardWidth, CardHeight) => Children = [picture, count, name, tick];

    /// <summary>Whether the player has won the prize. A stage brings its prizes only once.</summary>
    public bool IsTaken
    {
        set
        {
            tick.On = value;
            // The name stays at full strength when the prize is taken; the picture and the amount
            // fade to half.
            picture.Alpha = count.Alpha = value ? 0.5f : 1f;
        }
    }

    /// <summary>Returns false for a kind of prize that has no card.</summary>
    public bool Show(BS_MISSIONSTAGE stage, int place)
    {
        (int index, int value) = (stage.rewardIndex[place], stage.rewardParam1[place]);
        // The kind decides what index refers to: a currency, a row of a table or a cue. The place
        // must exist in all three reward arrays.
        switch (stage.rewardType[place])
        {
            case SINGLE_MISSION_REWARD_TYPE.Money:
                Fill(
                    UIDefine.ServerMoneyTypeToMaterialName((ServerMoneyType)index),
                    AmountText.Times(value),
                    Wording.SingleMissionMoneyName(index, value));
                return true;
            // An index without a row fails this condition and ends in the default case, so the
            // card keeps its former content and Show returns false.
            case SINGLE_MISSION_REWARD_TYPE.Material when TableUtil.Find<BS_MATERIAL>(index) is { } material:
                Fill(material.Icon_Name, AmountText.Times(value), Texts.Get(material.Material_Name));
                return true;
            case SINGLE_MISSION_REWARD_TYPE.CuePiece when TableUtil.Find<BS_CUE_PIECE>(index) is { } piece:
                Fill("cue_piece", AmountText.Times(value), new CuePieceData { Serial = 0, Table = piece }.Name);
                return true;
            case SINGLE_MISSION_REWARD_TYPE.Cue:
                // Here value isn't an amount but helps to make the cue, so the count stays empty.
                Fill("cue", "", CueModel.CreateShopCueData(index, value).Name);
                return true;
            default:
                return false;
        }
    }

    void Fill(string sprite, string amount, string called) => (picture.Picture, count.Text, name.Text) = (sprite, amount, called);
}
