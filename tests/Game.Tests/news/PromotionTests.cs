/*
 * Checks that the promotion model picks from the games the server names and stops when a later
 * message names none.
 */
using Felthaven.Game.News.Promotions;
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.News;

public sealed class PromotionTests : StateTest
{
    [Fact]
    public void An_empty_list_of_promoted_games_ends_the_promotion_but_keeps_the_known_games()
    {
        Hear(new rs_cross_promotion
        {
            types = [1, 1],
            imgUrl = ["promo/a.png", "promo/b.png"],
            storeUrl = ["a", "b"],
            metaData = ["", ""],
            param1 = [0, 0],
            param2 = [0, 0],
            beginDate = [0, 0],
            endDate = [0, 0],
            remainTime = [0, 0],
        });
        CrossPromotionModel model = CrossPromotionModel.Instant;
        Assert.Contains(model.Choose(), model.Games);
        Hear(new rs_cross_promotion());
        // The empty message makes Choose return null, but the two games from the first message
        // stay in the list.
        Assert.Equal((2, null), (model.Games.Count, model.Choose()));
    }
}
