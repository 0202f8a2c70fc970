/*
 * Each frame takes at most one gift from each of two queues in ReceivePostMenuModel: Names feeds
 * the floating texts, Cards the pop-ups. OnFrame spaces the texts by the clock, TextFor words them
 * and Float gives each its row; ShowCard picks the pop-up that fits the kind of gift. The queues
 * belong to the model and Unsubscribe doesn't clear them, so it ends only what is already on
 * screen.
 */
using Felthaven.Game.Rewards.Boxes;

namespace Felthaven.Game.Mail;

/// <summary>
/// Shows the gifts that the player has collected from mails: small ones in texts that float up, all others on cards, one after the other.
/// Gifts that can't be shown yet, because another pop-up is open, come later.
/// </summary>
[Menu("GUI/UI_Lobby/PopupMenu/ReceivePost")]
sealed partial class ReceivePostPopupController : Controller
{
    /// <summary>
    /// Least time between two texts on Clock.Game: one shown at 10.0 holds the next back until
    /// 10.3.
    /// </summary>
    const float BetweenTexts = 0.3f;
    const string Received = Say.Received;

    /// <summary>How many texts appear below each other before the first row is used again. By then its text is gone.</summary>
    const int Rows = 6;
    /// <summary>
    /// Row 0 lies at 160 and each further row 64 lower, so rows 0 to 5 run from 160 down to -160.
    /// </summary>
    const float FirstRow = 160f, FromRowToRow = 64f, Aside = -432f;

    double next;
    int row;

    static ReceivePostMenuModel Model => ReceivePostMenuModel.Instant;

    public override void Subscribe()
    {
        base.Subscribe();
        On = true;
    }

    public override void Unsubscribe()
    {
        base.Unsubscribe();
        Object.DestroyChildren();
        On = false;
    }

    protected override void OnFrame()
    {
        if (Model.Names.Count > 0 && Clock.Game >= next)
        {
            // Set even if TextFor finds no text, so an unknown item is dropped and still costs one
            // interval.
            next = Clock.Game + BetweenTexts;
            if (TextFor(Model.Names.Dequeue()) is { } text) Float(text);
        }

        // The text goes first, so that Float still counts a card that leaves the queue in this
        // same frame. Waiting until no pop-up is open keeps the cards from covering each other.
        if (Model.Cards.Count > 0 && BackButtonManager.Instant.ActivePopups.Count == 0) ShowCard(Model.Cards.Dequeue());
    }

    void Float(string text)
    {
        // With no text left the rows start at the top again; otherwise row 5 is followed by (5 +
        // 1) % 6 = 0.
        row = Object.Children.Count == 0 ? 0 : (row + 1) % Rows;
        // If a card is open or about to be, texts appear beside it.
        float x = Model.Cards.Count > 0 || BackButtonManager.Instant.ActivePopups.Count > 0 ? Aside : 0f;
        Children =
        [
            new SceneObject("Text") { Position = new(x, FirstRow - FromRowToRow * row, 0f), Children = [new PostReceiveToast(text)] },
        ];
    }

    /// <summary>Null if the item isn't in the game's tables.</summary>
    static string? TextFor(ReadPostData read) => read.Kind switch
    {
        ReceiveItemType.COIN => TextForMoney(read, Say.GoldWon),
        ReceiveItemType.PVPCOIN => TextForMoney(read, Say.WinCoins),
        ReceiveItemType.CLUBPOINT => TextForMoney(read, Say.ClubPoints),
        ReceiveItemType.CASH => TextForMoney(read, Say.Diamonds),
        ReceiveItemType.CRYSTAL => TextForMoney(read, Say.CrystalsAsMoney),
        ReceiveItemType.SLOTBRONZE => TextForMoney(read, Say.BronzeCoins),
        ReceiveItemType.SLOTSILVER => TextForMoney(read, Say.SilverCoins),
        ReceiveItemType.SLOTROSEGOLD => TextForMoney(read, Say.RoseGoldCoins),
        ReceiveItemType.SLOTPLETINUM => TextForMoney(read, Say.PlatinumCoins),
        ReceiveItemType.CUEPIECE when TableUtil.Find<BS_CUE_PIECE>(read.ItemIndex) is { } row =>
            $"{Texts.Get(Received)} {Texts.Get($"{row.piece_Name}")} {AmountText.Times(read.ItemAmount)}",
        ReceiveItemType.MATERIAL when TableUtil.Find<BS_MATERIAL>(read.ItemIndex) is { } row =>
            $"{Texts.Get(Received)} {Texts.Get($"{row.Material_Name}")} {AmountText.Times(read.ItemAmount)}",
        ReceiveItemType.CHARACTER when TableUtil.Find<BS_CHAR_GLOBAL>(read.ItemIndex) is { } row =>
            $"{Texts.Get(Received)} {Texts.Get(row.Char_Name)} {Texts.Get(Say.Card)}",
        _ => null,
    };

    static string TextForMoney(ReadPostData read, string name) =>
        $"{Texts.Get(Received)} {AmountText.ConvertNumberText(read.ItemAmount, isConvert: false)} {Texts.Get(name)}";

    static void ShowCard(ReadPostData read)
    {
        string title = Model.TextOf(read.PostSerial);
        // Set before any pop-up opens: the calls for cash, crystals and slot coins below pass no
        // amount of their own.
        ObtainCashFullPopupModel.Instant.CashAmount = (int)read.ItemAmount;
        switch (read.Kind)
        {
            case ReceiveItemType.CASH: ReferenceManager.ShowObtainCashFXPopup(title); break;
            case ReceiveItemType.CRYSTAL: ReferenceManager.ShowObtainCrystalFXPopup(title, null); break;
            case ReceiveItemType.CUE: ReferenceManager.ReceivedPostCue(read.ItemIndex, (int)read.ItemAmount); break;
            case ReceiveItemType.GACHA:
                GachaDirectionController.Open(ReferenceManager.ReceivedPostGachaData, isSingle: true, isFree: false);
                break;
            case ReceiveItemType.MATERIAL when TableUtil.Find<BS_MATERIAL>(read.ItemIndex) is { } material:
                ReferenceManager.ShowObtainRareMaterialRewardPopup(title, material, (int)read.ItemAmount, null);
                break;
            // Reached only when the table has no such material. Without this case it would fall to
            // the default and open the slot coin pop-up.
            case ReceiveItemType.MATERIAL: break;
            default: ReferenceManager.ShowObtainSlotCoinPopup(title, read.Kind, null); break;
        }
    }
}
