using Felthaven.Server.Goods;

namespace Felthaven.Server.Mail;

/// <summary>A mail, and what is in it.</summary>
public sealed class Letter
{
    public long Serial { get; set; }

    /// <summary>Who has sent it; 0 for the house.</summary>
    public long From { get; set; }

    /// <summary>What it says, or the key of a text after an @.</summary>
    public string Text { get; set; } = "";

    /// <summary>When nobody can open it any more.</summary>
    public long Ends { get; set; }

    /// <summary>What is in it, unless it is a <see cref="Coupon"/>.</summary>
    public Item? Gift { get; set; }

    /// <summary>Row of the shop whose box the player may open; 0 for none.</summary>
    public int Coupon { get; set; }

    /// <summary>What came out of that box.</summary>
    public List<Item> Drawn { get; set; } = [];

    /// <summary>As mails say what is in them; nothing else counts like this.</summary>
    internal (int Type, int Index, int First, int Second) Contents => Gift switch
    {
        null => (8, Coupon, 1, 0),
        { Kind: ItemKind.Money } => (1, Gift.Index, Gift.Amount, 0),
        { Kind: ItemKind.Cue } => (2, Gift.Index, Gift.Parameters.First, Gift.Parameters.Second),
        { Kind: ItemKind.CuePiece } => (5, Gift.Index, Gift.Amount, 0),
        { Kind: ItemKind.Material } => (6, Gift.Index, Gift.Amount, 0),
        _ => (7, Gift.Index, Gift.Grade, Gift.Amount),
    };
}
