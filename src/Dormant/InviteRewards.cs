// Dormant until the game can use a social network on a desktop.
namespace Felthaven.Game.Dormant;

/// <summary>How many friends the player has invited, and the rewards for reaching certain numbers.</summary>
sealed class InviteRewards : Slab
{
    const int Wide = 344, High = 592;
    /// <summary>
    /// Places count from the slab's centre, so its left edge lies at -172 and Left, 24 further in,
    /// at -148.
    /// </summary>
    const float Left = 24f - Wide / 2f, Line = 82f;

    readonly Label invited = new("", TextStyles.Item)
    {
        Pivot = Pivot.Left,
        At = new(Left, High / 2f - 36f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 48, 30),
    };
    readonly SceneObject steps = new("Rewards");

    public InviteRewards() : base(CardPlane.SidePanel, Wide, High) => Children = [invited, steps];

    /// <summary>
    /// The count is refreshed at each call, but the steps are only built while there are none, so a
    /// later change to the table wouldn't show.
    /// </summary>
    public void Show(int count)
    {
        invited.Text = Say.FriendsInvited(count);
        if (steps.Children.Count > 0) return;
        // The first step stands at 296 - 82 = 214 with its rewards at 180, and the next step at
        // 132.
        float top = High / 2f - Line;
        foreach (BS_FRIENDS_INVITE step in TableUtil.All<BS_FRIENDS_INVITE>().OrderBy(static step => step.index))
        {
            steps.Children =
            [
                new Label(Say.FriendNumber(step.fInvite_Count), TextStyles.Label) { Pivot = Pivot.Left, At = new(Left, top) },
                .. Rewards(step, top - 34f),
            ];
            top -= Line;
        }
    }

    /// <summary>
    /// The arrays are read in parallel, so the items and values must be at least as many as the
    /// types.
    /// </summary>
    static IEnumerable<SceneObject> Rewards(BS_FRIENDS_INVITE step, float down)
    {
        float left = Left + 14f;
        for (int i = 0; i < step.fInvite_Type.Length; i++)
        {
            // Skipped before left moves, so an unused slot leaves no gap in the row.
            if (step.fInvite_Type[i] <= 0) continue;
            yield return new Sprite(PictureOf(step.fInvite_ItemIndex[i]), 28, 28) { At = new(left, down) };
            Label amount = new(AmountText.ConvertNumberText(step.fInvite_Value[i], isConvert: false), TextStyles.Value)
            {
                Pivot = Pivot.Left,
                At = new(left + 18f, down),
            };
            yield return amount;
            // Depends on the measured width of the amount: from -134, one that is 40 wide puts the
            // next picture at -50.
            left += 44f + amount.Width;
        }
    }

    /// <summary>The number stands for a material, or else for a kind of money.</summary>
    static string PictureOf(int item) =>
        TableUtil.Find<BS_MATERIAL>(item)?.Icon_Name ?? UIDefine.ServerMoneyTypeToMaterialName((ServerMoneyType)item);
}
