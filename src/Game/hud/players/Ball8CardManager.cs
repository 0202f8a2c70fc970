namespace Felthaven.Game.Hud.Players;

/// <summary>
/// A player's hand in 8-ball by cards, beginning at the portrait. Discarded cards lie face up at the other end; the opponent's hand lies
/// face down.
/// </summary>
public sealed class Ball8CardManager : Component
{
    const int HandSize = 7;
    const float Step = 36f;
    const float FocusHeight = 3f;

    /// <summary>Speed of a moving card: this many times the distance that is left, per second.</summary>
    const float Glide = 12f;
    const float PlayedAlpha = 0.45f;

    readonly List<Ball8CardUnit> cards = [];
    readonly float inwards;
    int focusBallNum;

    /// <param name="player">1 for the left player, 2 for the right one.</param>
    public Ball8CardManager(int player)
    {
        inwards = player == 1 ? 1f : -1f;
        Name = $"Cards{player}";
    }

    /// <summary>The player whose hand is shown. Setting it shows the cards that the server has sent so far.</summary>
    public Player? Owner
    {
        get;
        set
        {
            field = value;
            RefreshCardList();
        }
    }

    /// <summary>Shows the hand as the server has last sent it. Cards that stay in it glide to their new places.</summary>
    public void RefreshCardList()
    {
        // A replay has no cards, and MatchCardInfo may still hold those of the last match.
        if (MatchHelper.isVideoReplay() || Owner is not { } owner || NetData.Instant.MatchCardInfo is not { } hands) return;
        bool isMine = owner.arrayIndex == 0;
        Take(owner.CloseCardUnits, isMine ? hands.MyRemain : hands.OtherRemain);
        Take(owner.DropCardUnits, isMine ? hands.MyDroped : hands.OtherDroped);
        foreach (Ball8CardUnit card in cards.Except(owner.CloseCardUnits).Except(owner.DropCardUnits).ToArray())
        {
            card.Picture.Object.Destroy();
            cards.Remove(card);
        }

        foreach (Ball8CardUnit card in owner.CloseCardUnits)
            (card.Picture.Picture, card.Picture.Alpha) = (isMine ? card.Face : "card_small_back", 1f);
        foreach (Ball8CardUnit card in owner.DropCardUnits) (card.Picture.Picture, card.Picture.Alpha) = (card.Face, PlayedAlpha);
    }

    /// <summary>Raises the cards of the ball that the player aims at; 0 lowers all.</summary>
    public void CardFocus(int ballNum) => focusBallNum = ballNum;

    protected override void OnMotion()
    {
        if (Owner is not { } owner) return;
        float share = MathF.Min(1f, Glide * Clock.Delta);
        for (int i = 0; i < owner.CloseCardUnits.Count; i++)
        {
            Ball8CardUnit card = owner.CloseCardUnits[i];
            Move(card, i, card.ballNum == focusBallNum ? FocusHeight : 0f, share);
        }

        int first = Math.Max(HandSize, cards.Count) - owner.DropCardUnits.Count;
        for (int i = 0; i < owner.DropCardUnits.Count; i++) Move(owner.DropCardUnits[i], first + i, 0f, share);
    }

    void Take(List<Ball8CardUnit> hand, List<sbyte> numbers)
    {
        hand.Clear();
        foreach (sbyte number in numbers.Where(static number => number is > 0 and <= Ball8CardUnit.Last))
            hand.Add(cards.Find(card => card.cardNum == number) ?? Add(number));
        hand.Sort(static (one, other) => (one.ballNum, one.cardNum).CompareTo((other.ballNum, other.cardNum)));
    }

    Ball8CardUnit Add(int number)
    {
        Ball8CardUnit card = new(number);
        cards.Add(card);
        Children = [card.Picture];
        return card;
    }

    void Move(Ball8CardUnit card, int place, float height, float share) =>
        card.Picture.At = Vector2.Lerp(card.Picture.At, new Vector2(inwards * Step * place, height), share);
}
