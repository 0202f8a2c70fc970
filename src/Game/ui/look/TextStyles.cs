namespace Felthaven.Game.Ui.Look;

/// <summary>
/// The text styles that the whole game shares. They are for dark planes; <see cref="OnChalk"/> adapts them to light ones, such as pop-ups
/// and notices.
/// </summary>
public static class TextStyles
{
    /// <summary>The largest letters, such as the amount of a reward.</summary>
    public static readonly TextStyle Reward = new(60, Weight.Bold, Palette.Chalk);

    /// <summary>For the title of a screen's main card, and other large words.</summary>
    public static readonly TextStyle LeadCard = new(52, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle Title = new(34, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle Card = new(32, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle SmallCard = new(26, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle Question = new(28, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle Countdown = new(30, Weight.Bold, Palette.Chalk, EvenDigits: true);
    public static readonly TextStyle Item = new(22, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle Rank = new(20, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle Money = new(19, Weight.Bold, Palette.Chalk);
    public static readonly TextStyle Name = new(18, Weight.SemiBold, Palette.Chalk);
    public static readonly TextStyle Number = new(18, Weight.Bold, Palette.Chalk, EvenDigits: true);
    public static readonly TextStyle Body = new(18, Weight.Medium, Palette.QuietOnInk, LineHeight: 1.44f);
    public static readonly TextStyle Label = new(16, Weight.SemiBold, Palette.Chalk);
    public static readonly TextStyle Detail = new(16, Weight.Medium, Palette.QuietOnInk);
    public static readonly TextStyle Value = new(16, Weight.Bold, Palette.Chalk, EvenDigits: true);
    public static readonly TextStyle Caption = new(14, Weight.SemiBold, Palette.QuietOnInk);
    public static readonly TextStyle Badge = new(14, Weight.Bold, Palette.RedText);

    /// <summary>For secondary text on a pop-up.</summary>
    public static TextStyle Quiet(this TextStyle style) => style with { Colour = Palette.QuietOnChalk };

    public static TextStyle OnChalk(this TextStyle style) =>
        style with { Colour = style.Colour == Palette.QuietOnInk ? Palette.QuietOnChalk : Palette.Ink0 };
}
