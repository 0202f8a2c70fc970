namespace Felthaven.Game.Ui.Names;

/// <summary>Pieces of texts that are the same in all languages.</summary>
public static partial class UIDefine
{
    public const string CountPrefix = "x";
    public const string PrizeMoneyWinAnimationXPString = "+XP ";
    public const string PriceFormat = "{0:n0}";
    public const string PriceSymbol = "UI_won2";
    public const string MinigameStartButtonName = "MinigameButton";
    public const string PracticeStartButtonName = "PracticeButton";

    // Colours of a run of text; the last one ends it.
    public const string GoodGreen = "[72FF00FF]";
    public const string BadRed = "[FF0000FF]";
    public const string FinishColor = "[-]";
}
