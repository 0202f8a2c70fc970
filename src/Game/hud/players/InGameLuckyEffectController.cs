using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>
/// When a player's luck ring is full, shows the characters who help, one after the other, each with what the help brings. If nobody helps,
/// a banner says so.
/// </summary>
public sealed class InGameLuckyEffectController : Component
{
    const int Thousand = 1000;
    const string Helped = "INGAME_SHOT_NICE";

    /// <summary>
    /// Seconds to wait for notices about the shot, which appear in the same place, and seconds after which the message is out of date.
    /// </summary>
    const float NoticesCome = 0.3f, StillOfInterest = 8f;

    readonly SkillCard[] cards = [new(0, delay: 0f), new(1, delay: 0.5f), new(2, delay: 0.8f)];
    readonly AwayBanner nobody;

    public InGameLuckyEffectController()
    {
        Name = "LuckyEffect";
        Children = [.. cards, nobody = new AwayBanner(HideFail)];
    }

    /// <summary>Shows the characters who help. Empty places and unknown characters are left out.</summary>
    public void Show(IReadOnlyList<int> characters, IReadOnlyList<int> levels)
    {
        foreach (SkillCard card in cards) card.On = false;
        int shown = 0;
        for (int i = 0; i < Math.Min(characters.Count, levels.Count) && shown < cards.Length; i++)
        {
            if (TableUtil.Find<BS_CHAR_GLOBAL>(characters[i]) is not { } who
                || TableUtil.Characters.LevelTable(who.index, levels[i]) is not { } level)
                continue;
            if (TableUtil.Find<BS_CHAR_SKILL_GLOBAL>(level.Skill_Index) is { } skill)
                cards[shown++].Show(
                    who.CharSprite_name, Texts.Get(who.Char_Name), skill,
                    BringsText((CHAR_SKILL_TYPE)level.Skill_Index, level.Active_Value), Side);
        }

        if (shown > 0) JukeBox.Instant.Play(Helped, false, 0.6f);
    }

    /// <summary>Shows the character that has just saved the shooter from a foul.</summary>
    public void ShowFoulGuard(FoulGuard guard)
    {
        if (TableUtil.Find<BS_CHAR_SKILL_GLOBAL>((int)CHAR_SKILL_TYPE.CHAR_SKILL_FOUL_GUARD) is not { } skill) return;
        foreach (SkillCard card in cards) card.On = false;
        cards[0].Show(guard.portrait, guard.charName, skill, "", Side);
        JukeBox.Instant.Play(Helped, false, 0.6f);
    }

    /// <summary>-1 if the shooter's panel is the left one, 1 if it is the right one.</summary>
    static int Side => MatchHelper.GetCurrTurnPlayer() is { arrayIndex: 1 } ? 1 : -1;

    public void ShowLuckyFail()
    {
        Player? shooter = MatchHelper.GetCurrTurnPlayer();
        string portrait = InGameUI.Instant!.GetPlayerUIComponent(shooter?.arrayIndex ?? 0).GetCharacterPicture();
        bool isOwn = shooter != null && NetData.Instant.isMySerialID(shooter.serialID);
        Run(ShowAfterNotices(portrait, Texts.Get(isOwn && IsTeamTired ? Say.YourTeamHasHelpedEnough : Say.CloverFullButNoHelp)));
    }

    IEnumerator<Wait> ShowAfterNotices(string portrait, string why)
    {
        float latest = Clock.Game + StillOfInterest;
        yield return Wait.Seconds(NoticesCome);
        yield return Wait.Until(() => Clock.Game > latest || NotifyDisplayUI.Instant is not { ShowsNotice: true });
        // Once the match is decided, the message would sound like a rebuke.
        if (Clock.Game > latest || InGameResultUI.Instant is { On: true }) yield break;
        nobody.ShowAway(portrait, why);
        JukeBox.Instant.Play("POOL_MSG_ALARM", false);
    }

    /// <summary>Whether all characters of the player's own team have used up their help for today.</summary>
    static bool IsTeamTired => CharacterModel_Global.Instant.equipCharData.OfType<CharacterData_Global>()
        .All(static one => NetData.Instant.GetCharSkillUseCount(one) >= one.charSkillMaxCount);

    void HideFail() => nobody.On = false;

    static string BringsText(CHAR_SKILL_TYPE skill, int value)
    {
        if (skill == CHAR_SKILL_TYPE.CHAR_SKILL_AIM_COUNT) return Say.PlusAim(value);
        // A stored shot doesn't hold the shooter's whole team, so its replay can't know by how much a set has raised the reward.
        if (skill == CHAR_SKILL_TYPE.CHAR_SKILL_FOUL_GUARD || MatchHelper.isVideoReplay()) return "";
        long amount = skill == CHAR_SKILL_TYPE.CHAR_SKILL_GOLD ? NetData.Instant.MatchEntryFee * value / Thousand : value;
        // The bonus for a matching set of characters doesn't apply to Win Coins.
        if (skill != CHAR_SKILL_TYPE.CHAR_SKILL_BATTLECOIN) amount += amount * SetBonus() / Thousand;
        return "+" + AmountText.ConvertNumberText(amount, isConvert: false);
    }

    /// <summary>What the shooter's characters add to rewards if they form a matching set, in thousandths.</summary>
    static int SetBonus()
    {
        const int RaisesRewards = 303;
        IReadOnlyList<MatchCharacter> team = MatchHelper.GetCurrTurnPlayer()?.arrayIndex == 1
            ? NetData.Instant.MatchPlayer.Characters
            : NetData.Instant.MyCharacters;
        return TableUtil.Characters.FindSet(team.Select(static one => TableUtil.Find<BS_CHAR_GLOBAL>(one.Index)).OfType<BS_CHAR_GLOBAL>())
            is { Skill_Index: RaisesRewards } set ? set.Skill_Value : 0;
    }
}
