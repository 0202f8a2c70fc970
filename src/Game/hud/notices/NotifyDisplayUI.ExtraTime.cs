using System.Globalization;
using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Notices;

/// <summary>Announces extra time, when a match is tied at the end of its time.</summary>
public sealed partial class NotifyDisplayUI
{
    public enum ExtraTimeType
    {
        WinFirst = 0,
        WinSecond = 1,
    }

    readonly ExtraTimeBanner extra = new();

    /// <param name="type">Which rule the banner announces.</param>
    /// <param name="extraTime">Seconds.</param>
    public void ShowExtraTimeNotify(ExtraTimeType type, float extraTime)
    {
        int seconds = (int)extraTime;
        string time = (seconds < 60 ? seconds : seconds / 60).ToString(CultureInfo.InvariantCulture)
            + Texts.Get(seconds < 60 ? Say.Seconds : Say.Minutes);
        (string title, string rule) = type switch
        {
            ExtraTimeType.WinFirst => (Texts.Get(Say.ExtraTime), Texts.Get(Say.TheFirstToScoreWins)),
            ExtraTimeType.WinSecond => (Texts.Get(Say.ExtraTimeForBoth), Texts.Get(Say.ScoreNowToStay)),
            _ => ("", ""),
        };
        extra.Show(title, time, rule);
    }
}
