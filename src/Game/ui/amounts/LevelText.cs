namespace Felthaven.Game.Ui.Amounts;

/// <summary>The level of a player, a character, a cue or a room: Lv. 41</summary>
public static class LevelText
{
    public static string Of(int level) => Texts.Format("11100098", level);
}
