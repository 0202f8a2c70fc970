namespace Felthaven.Game.Ui.Names;

/// <summary>Parts of texts that are the same in all languages, and names of two buttons.</summary>
public static partial class UIDefine
{
    public const string CountPrefix = "x";
    public const string PrizeMoneyWinAnimationXPString = "+XP ";
    public const string PriceFormat = "{0:n0}";
    public const string PriceSymbol = "UI_won2";
    public const string MinigameStartButtonName = "MinigameButton";
    public const string PracticeStartButtonName = "PracticeButton";

    // Marks that colour a piece of text; the last one ends the colour.
    public const string GoodGreen = "[72FF00FF]";
    public const string BadRed = "[FF0000FF]";
    public const string FinishColor = "[-]";
}
