/*
 * Checks how numbers from the server become names of sprites, with plain functions that need no
 * running stage.
 */
namespace Felthaven.Game.Tests.App;

public class SpriteNamesTests
{
    [Fact]
    public void Numbers_without_a_sprite_of_their_own_show_the_nearest()
    {
        Assert.Equal(["level_7", "level_5"], new[] { 0, 105 }.Select(SpriteNames.GradeSprite));
        Assert.Equal(["clubmark_1", "clubmark_3"], new[] { 999, 1003 }.Select(SpriteNames.ClubEmblemSprite));
        // Several grades share a picture: 2 shows the first, 5 the third, and both 6 and 9 show
        // the fourth, which is the last one here.
        Assert.Equal(
            ["partupgrade_1", "partupgrade_3", "partupgrade_4", "partupgrade_4"],
            new[] { 2, 5, 6, 9 }.Select(SpriteNames.ItemGradeSpriteForCues));
        Assert.Equal(
            ["gold_single", "gold", "coin_platinum", "lvupcard_4"],
            new[] { 5, 4, 14, 2003 }.Select(type => UIDefine.ServerMoneyTypeToMaterialName((ServerMoneyType)type)));
        Assert.Equal((ReceiveItemType.PVPCOIN, ""), (ReceivePostMenuModel.PostItemParase(1, 5), UIDefine.GetItemSpriteName(1, 5)));
    }
}
