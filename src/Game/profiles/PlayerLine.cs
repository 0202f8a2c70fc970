namespace Felthaven.Game.Profiles;

/// <summary>The player on a card of a long list: face, name, league and title. Below the name there is room for another line.</summary>
sealed class PlayerLine : Component
{
    const int HighestLevel = 100;

    readonly PlayerFace face = new() { At = new(58f, 0f) };
    readonly Label name = new("", TextStyles.Rank) { Pivot = Pivot.Left };
    readonly Sprite emblem = new("", 31, 31);
    readonly Label title = new("", TextStyles.Detail) { Pivot = Pivot.Left };

    /// <param name="rise">Height of the name above the middle of the face.</param>
    public PlayerLine(float rise)
    {
        name.At = new(118f, rise);
        Children = [face, name, emblem, title];
    }

    public void Show(long player, string nickname, string picture, int grade, int lv)
    {
        int level = Math.Min(lv, HighestLevel);
        face.Show(player, picture, grade, level);
        name.Text = nickname;
        emblem.Picture = SpriteNames.GradeSprite(grade);
        emblem.At = name.At + new Vector2(name.Width + 24f, 0f);
        title.Text = Texts.Get(TableUtil.Find<BS_LVLTABLE>(level)?.lvl_Title);
        title.At = emblem.At + new Vector2(25f, 0f);
    }
}
