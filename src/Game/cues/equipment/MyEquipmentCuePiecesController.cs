/*
 * Keeps one card for each cue of which the player has at least one piece, and a text for when
 * there are none. InitData and changes of the cues both lead to Refresh, which removes, adds,
 * updates and sorts the cards. A press runs Complete, which asks the server to make the cue; the
 * cards change only with the next Refresh.
 */
namespace Felthaven.Game.Cues.Equipment;

/// <summary>
/// The page with pieces of cues. If there are enough for a cue that the player doesn't own yet, a press on their card makes it.
/// </summary>
sealed partial class MyEquipmentCuePiecesController : Controller
{
    const float LockTime = 1.5f;

    readonly ServerCall<rs_piece_complete> completing;
    readonly Dictionary<long, CuePieceCard> cards = [];
    readonly CardRow row = new(Screen.UnitsWide);
    readonly Label nothing = new("", TextStyles.Body) { Key = Say.NoPiecesYetWinsChests };

    public MyEquipmentCuePiecesController()
    {
        On = false;
        completing = new(this) { Covers = true, IfLost = ServerCall.LoginShowsResult };
        Children = [row, nothing];
    }

    protected override void InitData()
    {
        Refresh();
        row.ToStart();
    }

    [Hears(nameof(ReferenceManager.CueChangeData))]
    void OnPieces()
    {
        if (IsActive) Refresh();
    }

    void Refresh()
    {
        // The serials are copied to an array first, because the loop removes entries from the
        // dictionary that it would be reading.
        foreach (long gone in cards.Keys.Where(static serial => !IsShown(serial)).ToArray())
        {
            cards.Remove(gone, out CuePieceCard? card);
            card!.Object.Destroy();
        }

        foreach ((long serial, CuePieceData pieces) in CueModel.MyCuePiecesSerial)
        {
            if (!IsShown(serial)) continue;
            if (!cards.TryGetValue(serial, out CuePieceCard? card)) row.Add(cards[serial] = card = NewCard());
            card.Set(pieces);
            // The row sorts by name, so subtracting from 10 puts high grades first, then high
            // rareness. Grade 3, rareness 2 and index 57 give "7857". Values from 1 to 10 keep
            // each part at one digit.
            card.Name = $"{10 - pieces.Grade}{10 - pieces.Rareness}{pieces.Index}";
        }

        nothing.On = cards.Count == 0;
        row.PutInOrder();
    }

    CuePieceCard NewCard()
    {
        CuePieceCard card = new();
        card.Pressed = () => Complete(card);
        return card;
    }

    /// <summary>
    /// An unknown serial gives null, which fails the pattern just as an amount of zero does.
    /// </summary>
    static bool IsShown(long serial) => CueModel.MyCuePiecesSerial.GetValueOrDefault(serial) is { CurrAmount: > 0 };

    void Complete(CuePieceCard card)
    {
        // Keeps a quick second press from sending the request twice. It needs a current button, so
        // Complete may run only from a press.
        UIButtonX.current!.TempDisable(LockTime);
        // Read at the time of the press, since Set may have replaced the data after the card was
        // made.
        CuePieceData pieces = card.CurrentCuePieceData;
        if (pieces.IsReady) completing.On_rq_piece_complete(pieces.Serial);
        else if (pieces.AreEnough) PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YouOwnThisCueAlready));
    }
}
