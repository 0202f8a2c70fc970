using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud.Players;

/// <summary>The ring of luck was full: the characters who help come up one after the other, each with what he brings. Or nobody does.</summary>
public sealed class InGameLuckyEffectController : Component
{
    const int Thousand = 1000;
    const string Helped = "INGAME_SHOT_NICE";

    /// <summary>Seconds. What the shot brings and whose turn it is comes at the same time, to the same place; later nobody knows any more what is meant.</summary>
    const float NoticesCome = 0.3f, StillOfInterest = 8f;

    readonly SkillCard[] cards = [new(0, delay: 0f), new(1, delay: 0.5f), new(2, delay: 0.8f)];
    readonly AwayBanner nobody;

    public InGameLuckyEffectController()
    {
        Name = "LuckyEffect";
        Children = [.. cards, nobody = new AwayBanner(HideFail)];
    }

    /// <summary>Pairs without a character, and characters that no table knows, are left out.</summary>
    public void Show(IReadOnlyList<int> characters, IReadOnlyList<int> levels)
    {
        foreach (SkillCard card in cards) card.On = false;
        int shown = 0;
        for (int i = 0; i < Math.Min(characters.Count, levels.Count) && shown < cards.Length; i++)
        {
            if (TableUtil.Find<BS_CHAR_GLOBAL>(characters[i]) is not { } who || TableUtil.Characters.LevelTable(who.index, levels[i]) is not { } level) continue;
            if (TableUtil.Find<BS_CHAR_SKILL_GLOBAL>(level.Skill_Index) is { } skill) cards[shown++].Show(who.CharSprite_name, Texts.Get(who.Char_Name), skill, BringsText((CHAR_SKILL_TYPE)level.Skill_Index, level.Active_Value), Side);
        }

        if (shown > 0) JukeBox.Instant.Play(Helped, false, 0.6f);
    }

    /// <summary>He has saved the shooter from a foul.</summary>
    public void ShowFoulGuard(FoulGuard guard)
    {
        if (TableUtil.Find<BS_CHAR_SKILL_GLOBAL>((int)CHAR_SKILL_TYPE.CHAR_SKILL_FOUL_GUARD) is not { } skill) return;
        foreach (SkillCard card in cards) card.On = false;
        cards[0].Show(guard.portrait, guard.charName, skill, "", Side);
        JukeBox.Instant.Play(Helped, false, 0.6f);
    }

    /// <summary>Where the shooter's panel is.</summary>
    static int Side => MatchHelper.GetCurrTurnPlayer() is { arrayIndex: 1 } ? 1 : -1;

    public void ShowLuckyFail()
    {
        Player? shooter = MatchHelper.GetCurrTurnPlayer();
        string portrait = InGameUI.Instant!.GetPlayerUIComponent(shooter?.arrayIndex ?? 0).GetCharacterPicture();
        Run(TellAfterNotices(portrait, Texts.Get(shooter != null && NetData.Instant.isMySerialID(shooter.serialID) && IsTeamTired ? Say.YourTeamHasHelpedEnough : Say.CloverFullButNoHelp)));
    }

    IEnumerator<Wait> TellAfterNotices(string portrait, string why)
    {
        float latest = Clock.Game + StillOfInterest;
        yield return Wait.Seconds(NoticesCome);
        yield return Wait.Until(() => Clock.Game > latest || NotifyDisplayUI.Instant is not { ShowsNotice: true });
        // Over the shot that has decided the match it would sound like a rebuke.
        if (Clock.Game > latest || InGameResultUI.Instant is { On: true }) yield break;
        nobody.ShowAway(portrait, why);
        JukeBox.Instant.Play("POOL_MSG_ALARM", false);
    }

    /// <summary>Nobody of the player's own team may use his skill any more today.</summary>
    static bool IsTeamTired => CharacterModel_Global.Instant.equipCharData.OfType<CharacterData_Global>()
        .All(static one => NetData.Instant.GetCharSkillUseCount(one) >= one.charSkillMaxCount);

    void HideFail() => nobody.On = false;

    static string BringsText(CHAR_SKILL_TYPE skill, int value)
    {
        if (skill == CHAR_SKILL_TYPE.CHAR_SKILL_AIM_COUNT) return Say.PlusAim(value);
        if (skill == CHAR_SKILL_TYPE.CHAR_SKILL_FOUL_GUARD) return "";
        long amount = skill == CHAR_SKILL_TYPE.CHAR_SKILL_GOLD ? NetData.Instant.MatchEntryFee * value / Thousand : value;
        // Vs. coins are no part of what a set of characters adds to.
        if (skill != CHAR_SKILL_TYPE.CHAR_SKILL_BATTLECOIN) amount += amount * SetBonus() / Thousand;
        return "+" + AmountText.ConvertNumberText(amount, isConvert: false);
    }

    /// <summary>Thousandths that the shooter's characters add because they fit together.</summary>
    static int SetBonus()
    {
        const int RaisesRewards = 303;
        IReadOnlyList<MatchCharacter> team = MatchHelper.GetCurrTurnPlayer()?.arrayIndex == 1 ? NetData.Instant.MatchPlayer.Characters : NetData.Instant.MyCharacters;
        return TableUtil.Characters.FindSet(team.Select(static one => TableUtil.Find<BS_CHAR_GLOBAL>(one.Index)).OfType<BS_CHAR_GLOBAL>())
            is { Skill_Index: RaisesRewards } set ? set.Skill_Value : 0;
    }
}
