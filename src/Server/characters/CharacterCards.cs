using Felthaven.Core.Data.Records;
using Felthaven.Server.Cues;

namespace Felthaven.Server.Characters;

/// <summary>
/// A player's characters, and which of them are in the team. There is only one of each, so its row in the table is its serial, too.
/// </summary>
[StorageName("CharacterCards")]
public sealed partial class CharacterCards : PlayerPart
{
    public const int Slots = 3;

    public Dictionary<int, Character> All { get; set; } = [];

    /// <summary>Serials of the team's characters; 0 for an empty place.</summary>
    public long[] Equipped { get; set; } = new long[Slots];

    /// <summary>How often each character has used its skill today.</summary>
    public Dictionary<int, int> SkillUses { get; set; } = [];

    public Character Of(int index) => All.GetValueOrDefault(index) ?? new();

    [Command("gives places in the team to characters that the player owns")]
    public static void Team(RequestContext _, Player player, int first, int second = 0, int third = 0)
    {
        CharacterCards cards = player.Characters;
        cards.Equipped = [.. new long[] { first, second, third }.Select(one => cards.Of((int)one).Level > 0 ? one : 0)];
        cards.SendTeam();
    }

    /// <summary>Gives the first character to a player who has none, such as one from before the game had characters.</summary>
    public void BeginTeam()
    {
        const int CubyTheChalk = 3101;
        if (All.Values.Any(static one => one.Level > 0)) return;
        (All[CubyTheChalk] = Of(CubyTheChalk)).Level = 1;
        Equipped[0] = CubyTheChalk;
    }

    public void SendTeam() => Owner.Send(new rs_equip_info { cueSerial = Owner.Cues.InUse, charSerial = [.. Equipped] });

    /// <summary>How full the gauge is that makes the characters use their skills, in thousandths of a percent.</summary>
    public int Gauge { get; set; }

    /// <summary>The day to which <see cref="SkillUses"/> belongs, as messages carry it.</summary>
    public long SkillDay { get; set; }

    /// <summary>Counts a use of the character's skill; false if there is none left today.</summary>
    public bool UseSkill(BS_CHAR_GLOBAL character)
    {
        BeginDay();
        int uses = SkillUses.GetValueOrDefault(character.index);
        if (uses >= character.Skill_Use_Count) return false;
        SkillUses[character.index] = uses + 1;
        return true;
    }

    public void SendUse()
    {
        BeginDay();
        Owner.Send(new rs_char_skill_use_count { charIndex = [.. SkillUses.Keys], useCount = [.. SkillUses.Values] });
    }

    /// <summary>Forgets yesterday's uses, and tells a client that has stayed open overnight.</summary>
    public void BeginDay()
    {
        long today = Timestamp.Of(Context.Today);
        if (SkillDay == today) return;
        SkillDay = today;
        if (SkillUses.Count == 0) return;
        Owner.Send(new rs_char_skill_use_count { charIndex = [.. SkillUses.Keys], useCount = [.. SkillUses.Keys.Select(static _ => 0)] });
        SkillUses.Clear();
    }

    /// <summary>Puts a character into a place of the team; serial 0 empties the place.</summary>
    [Answers]
    public static void Equip(RequestContext context, rq_char_equip asked)
    {
        const int Done = 0, NotOwned = 1, PlaysAlready = 2, NoSuchPlace = 3;
        CharacterCards cards = context.Player.Characters;
        bool isOwned = cards.All.Any(one => one.Key == asked.charSerial && one.Value.Level > 0);
        int result = asked.equipSlot is < 0 or >= Slots ? NoSuchPlace
            : asked.charSerial == 0 ? Done
            : !isOwned ? NotOwned
            : cards.Equipped.Contains(asked.charSerial) ? PlaysAlready
            : Done;
        if (result == Done) cards.Equipped[asked.equipSlot] = asked.charSerial;
        context.Answer(new rs_char_equip { result = result, equipSlot = asked.equipSlot, charSerial = asked.charSerial });
    }

    /// <summary>Lists all characters of the game; those that the player lacks have level 0.</summary>
    [Answers]
    public static void Load(RequestContext context, rq_char_load _)
    {
        CharacterCards cards = context.Player.Characters;
        List<int> indexes = [.. context.Data.Tables.Rows<BS_CHAR_GLOBAL>().Select(row => row.index)];
        context.Answer(new rs_char_load
        {
            charSerial = [.. indexes.Select(index => (long)index)],
            charIndex = indexes,
            charLevel = [.. indexes.Select(index => cards.Of(index).Level)],
            pieceCount = [.. indexes.Select(index => cards.Of(index).Pieces)],
        });
    }
}
