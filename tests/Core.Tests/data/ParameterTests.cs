/*
 * Passes lines of text to PAM.With and checks the parameters that come out: which forms of a line
 * count, how each kind of value is read, and what becomes of wrong values. With starts from a new
 * PAM, so a line that has no effect shows as the default value. The last test needs no text and
 * checks how stats of a cue become abilities.
 */
using Felthaven.Core.Data;
using Felthaven.Core.Data.Parameters;

namespace Felthaven.Core.Tests.Data;

public class ParameterTests
{
    readonly List<string> reports = [];

    /// <summary>
    /// Lines are joined with CR and LF because LF alone doesn't end a line. Complaints of the
    /// parser gather in reports.
    /// </summary>
    PAM With(params string[] lines) => new PAM().With(string.Join("\r\n", lines), reports.Add);

    /// <summary>
    /// 12 is the default, so rows that expect it are lines without effect: keys are case-sensitive,
    /// and neither a leading blank nor a missing value is accepted.
    /// </summary>
    [Theory]
    [InlineData("QUEUEBALL_MAXSPEED\t14", 14)]
    [InlineData("QUEUEBALL_MAXSPEED = 14", 14)]
    [InlineData("QUEUEBALL_MAXSPEED=14.5", 14.5)]
    [InlineData("queueball_maxspeed 14", 12)]
    [InlineData(" QUEUEBALL_MAXSPEED 14", 12)]
    [InlineData("QUEUEBALL_MAXSPEED", 12)]
    [InlineData("QUEUEBALL_MAXSPEED 14\nBREAKSHOT_MAXSPEED 15", 12)] // without CR the line goes on, and the value is no number
    public void A_line_holds_key_and_value(string line, float speed) => Assert.Equal(speed, With(line).B8_QBMaxSpeed);

    [Fact]
    public void Each_kind_of_value_is_understood()
    {
        var changed = With(
            "CRYSTAL_HELP_URL = http://play.example/help?page=1,2&lang=en # the guide",
            "CUE_OPTION_MASSE CueLegend 70",
            "SLOTMACHINE_CUE_EXP_GET 5,50",
            "CONTENTS_UNLOCK_LEVEL 3,5",
            "ENABLE_ADWARE 0",
            "BALL4_RANDOM_ROLL 2",
            "FOUL_GUARD_GAMEMODE 2");
        Assert.Equal("http://play.example/help?page=1,2&lang=en", changed.CrystalHelpURL);
        Assert.Equal(new CueNeed(PAMCueRareness.CueLegend, 70), changed.GetCueOptionSet(CueOption.CueMasse));
        Assert.Equal([5, 50], changed.SlotMachineCueExp);
        // Two values replace only the first two entries, and the other four stay at 1.
        Assert.Equal([3, 5, 1, 1, 1, 1], changed.ContentsUnlockLevels);
        Assert.Equal((false, true, SkillGameMode.All), (changed.isEnableAdWare, changed.isBall4RandomRoll, changed.FoulGuardGameMode));
    }

    [Fact]
    public void A_wrong_value_is_reported_and_the_rest_still_counts()
    {
        // The second number is too large for an int. Both wrong lines leave their defaults, 30 and
        // 10, and the third line still takes effect.
        var changed = With("TURN_MIN_TIME soon", "MAX_SHOT_RECORD_COUNT 99999999999", "MAX_WIN_CHEST_COUNT 7");
        Assert.Equal((30f, 10, 7), (changed.Turn_MinTime, changed.ShotRecordMaxCount, changed.MaxWinChestCount));
        Assert.Equal(2, reports.Count);
    }

    [Fact]
    public void Stats_become_abilities()
    {
        var pam = new PAM();
        Assert.Equal(9.5f, pam.GetAbilityPower(GameMode.Mode8Ball, false, 200, 0));
        Assert.Equal(12f, pam.GetAbilityPower(GameMode.Mode8Ball, false, 390, 30));
        Assert.Equal(13f, pam.GetAbilityPower(GameMode.Mode8Ball, true, 400, 0));
        Assert.Equal(12f, pam.GetAbilityPower(GameMode.Mode9Ball, true, 400, 0));
        // The results fit a twentieth of the stat without its fraction: 399 / 20 is 19.95 and
        // gives 19.
        Assert.Equal([10, 19, 20], new[] { 200, 399, 400 }.Select(stat => pam.GetAbilityCushion3Aim(stat, 0)));
        Assert.Equal(1.5f, PAM.GetAbilityAimRate(PAM.AimRate, 100, 0));
        // The 5 is the number of decimal places compared, not a stat.
        Assert.Equal(0.1f, pam.GetAbilitySpinX(300, 100), 5);
    }
}
