/*
 * Shows progress towards the next reward and collects it when the points suffice. All state is in
 * SharedShots: Set copies it into the labels, the rail and the button, and hears no messages
 * itself, so the owner must call it after a change. A click checks the state again before it asks
 * the server.
 */
namespace Felthaven.Game.Shots.Sharing;

/// <summary>The points that the player has earned by sharing shots, and the reward for them.</summary>
sealed class SharePointsPanel : Component
{
    /// <summary>How many rewards a player can collect in a round.</summary>
    const int Rewards = 3;

    readonly ServerCall<rs_share_shot_point_reward> collecting;
    readonly Label points = new("", TextStyles.Title with { EvenDigits = true })
    {
        Name = "Points",
        Pivot = Pivot.Left,
        At = new(-124f, 38f),
    };
    readonly ThinRail rail = new(248, 12) { At = new(0f, 4f) };
    readonly MenuButton collect = new() { Name = "Collect", Width = 248, At = new(0f, -48f) };

    public SharePointsPanel()
    {
        collecting = new(this) { Covers = true, IfLost = static () => NetworkSession.Instant.On_rq_shot_clip_info() };
        collect.Clicked = OnClickRewardButton;
        Children =
        [
            new Label("", TextStyles.Label)
            {
                Key = Say.RewardForSharing,
                Colour = Palette.QuietOnInk,
                Pivot = Pivot.Left,
                At = new(-124f, 79f),
                Sizing = TextSizing.Shrink,
                Size = (248, 24),
            },
            new Sprite("place_gift", 56, 56) { At = new(96f, 46f) },
            points, rail, collect,
        ];
    }

    static GlobalShareShotBaseInfoConfig Info => SharedShots.Instant.globalShareShotBaseInfoConfig;

    static bool IsComplete => Info.clipPointStep >= Rewards;

    /// <summary>
    /// Before the server has sent anything both numbers are 0, and 0 &gt;= 0 would pass as ready;
    /// hence the check that the goal is above 0.
    /// </summary>
    static bool IsReady => !IsComplete && Info.maxClipPoint > 0 && Info.clipPoint >= Info.maxClipPoint;

    public void Set()
    {
        points.Text = IsComplete ? Texts.Get(Say.Complete) : $"{Info.clipPoint}/{Info.maxClipPoint}";
        // 5 of 20 points fill a quarter, 25 of 20 are cut to a full rail, and a goal of 0 is taken
        // as 1 to avoid dividing by zero.
        rail.Value = IsComplete ? 1f : MathF.Min(1f, Info.clipPoint / (float)Math.Max(1, Info.maxClipPoint));
        collect.Kind = IsReady ? ButtonKind.Collect : ButtonKind.Secondary;
        collect.Text = Texts.Get(IsComplete ? Say.Complete : Say.CollectPoints);
    }

    void OnClickRewardButton()
    {
        // The button stays clickable when nothing can be collected and then tells why: with 12 of
        // 20 points, that 8 are missing.
        if (!IsReady)
        {
            PopupManager.Instant.AddToastMsg(
                null, IsComplete ? Texts.Get(Say.YouHaveCollectedAllRewards) : Say.PointsToGo(Info.maxClipPoint - Info.clipPoint));
            return;
        }

        collecting.On_rq_share_shot_point_reward();
    }
}
