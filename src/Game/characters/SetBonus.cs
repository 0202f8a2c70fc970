/*
 * Shows a fan of three cards with a name and a description beside it. Show fills all of them from
 * one set's table row, or with blank cards and a hint if there is no set, so nothing of the set
 * shown before remains.
 */
namespace Felthaven.Game.Characters;

/// <summary>Three cards that belong together, and what a team of such characters gains.</summary>
sealed class SetBonus : Component
{
    const string NoCard = "Card chart_00";
    const float Turned = 9f;

    /// <summary>
    /// For i = -1, 0, 1 the cards lie at x = -40, 0, 40 and y = -5, 0, -5: the outer two hang a
    /// little lower. The constructor turns them in opposite directions.
    /// </summary>
    readonly Sprite[] cards =
        [.. Enumerable.Range(-1, 3).Select(static i => new Sprite(NoCard, 44, 62) { At = new(40f * i, -5f * Math.Abs(i)) })];
    readonly Label name, info;

    /// <param name="width">Room for the words beside the cards.</param>
    public SetBonus(int width)
    {
        name = new Label("", TextStyles.SmallCard)
        {
            Pivot = Pivot.Left,
            At = new(90f, 14f),
            Sizing = TextSizing.Shrink,
            Size = (width, 32),
        };
        info = new Label("", TextStyles.Name) { Pivot = Pivot.Left, At = new(90f, -14f), Sizing = TextSizing.Shrink, Size = (width, 26) };
        Children = [.. cards, name, info];
        (cards[0].Object.Angles, cards[^1].Object.Angles) = (new Vector3(0f, 0f, Turned), new Vector3(0f, 0f, -Turned));
    }

    /// <param name="set">Null if the team forms no set.</param>
    public void Show(BS_CHAR_SET? set)
    {
        // Both cases need as many names as there are cards, since the loop below runs over the
        // cards.
        string[] shown = set == null ? [NoCard, NoCard, NoCard] : [set.card_Img01, set.card_Img02, set.card_Img03];
        for (int i = 0; i < cards.Length; i++) cards[i].Picture = shown[i];
        name.Text = Texts.Get(set == null ? Say.NoSet : $"{set.Localize_01}");
        info.Text = set == null
            ? Texts.Get(Say.CharactersThatBelongTogetherGive)
            : Texts.Format($"{set.Localize_02}", CharSkill_Global.RoundUp(set.Skill_Value));
    }
}
