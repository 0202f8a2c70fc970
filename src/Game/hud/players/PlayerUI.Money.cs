using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>The money of players who bet.</summary>
public sealed partial class PlayerUI
{
    internal SceneObject MoneySet { get; set; } = null!;
    internal Label UserMoney { get; set; } = null!;
    internal Label WinMoney { get; set; } = null!;
    internal Sprite WinMark { get; set; } = null!;

    /// <summary>Updates the player's money, where players bet. Elsewhere the name has the whole line.</summary>
    public void ChangeCushion3Money()
    {
        if (ownerPlayer is { } player && MatchHelper.IsBetting()) ShowMoney(player.havingCoin + player.takeMoney, player.takeMoney);
    }

    public void ChangeBall8Money() => ChangeCushion3Money();

    public void ChangeBall9Money() => ChangeCushion3Money();

    /// <summary>Updates the panel. The amounts aren't needed, since the player object already has them.</summary>
    public void ShowCushion3TakeMoney(long serialID, long takeMoney, long otherMoney, long changeMoney) => ChangeCushion3Money();

    /// <inheritdoc cref="ShowCushion3TakeMoney"/>
    public void ShowBall9TakeMoney(long serialID, long takeMoney, long otherMoney, long changeMoney) => ChangeBall9Money();

    void ShowMoney(long held, long taken)
    {
        UserMoney.Text = AmountText.ConvertNumberText(held);
        WinMoney.Text = (taken < 0 ? "-" : "+") + AmountText.ConvertNumberText(Math.Abs(taken));
        WinMark.Picture = taken < 0 ? "ingame_arrow_rankdown" : "ingame_arrow_levelup";
        WinMoney.On = WinMark.On = taken != 0;
        const float Gap = 10f;
        float towards = playerIndex == 1 ? -1f : 1f;
        WinMoney.At = UserMoney.At + new Vector2(towards * (UserMoney.Writing.Width + Gap), 0f);
        WinMark.At = WinMoney.At + new Vector2(towards * (WinMoney.Writing.Width + Gap), 0f);
        // The name gets the rest of the line. The league's mark has no room there, but the ring around the face shows the league, too.
        Nickname.Width = (int)(PlayerPanel.LineWidth - MathF.Abs(WinMark.At.X) - 2f * Gap);
        LevelMark.On = false;
        FitName();
    }
}
