namespace Felthaven.Game.News.Promotions;

/// <summary>Other games by the same makers, which the server promotes.</summary>
public sealed class CrossPromotionModel : MenuModel<CrossPromotionModel>
{
    /// <summary>The games of the last message that had any.</summary>
    public IReadOnlyList<PromotedGame> Games { get; private set; } = [];

    public bool CrossPromotionActive { get; private set; }

    /// <summary>Picks a game by chance; null if there is none to promote.</summary>
    public PromotedGame? Choose() => CrossPromotionActive ? Games[Stage.Random.Whole(0, Games.Count)] : null;

    public void Set(rs_cross_promotion message)
    {
        CrossPromotionActive = message.imgUrl.Count > 0;
        if (CrossPromotionActive)
            Games =
            [
                .. message.imgUrl.Select((picture, place) =>
                    new PromotedGame(picture, message.storeUrl[place], message.metaData[place], place)),
            ];
    }
}
