/*
 * Carries a player's cues, each known by its cueSerial. rs_cue_load brings them as rows,
 * rs_cue_create and rs_cue_update describe one, and rs_cue_destroy takes one away. The other pairs
 * ask for a change to a cue and answer with a result and the values it touched, so the receiver
 * has to merge these into the cue it already holds.
 */
namespace Felthaven.Core.Net.Protocol.Messages;

[Message(0xC80D)]
public sealed partial class rq_cue_load;

[Message(0xC80E), Rows]
public sealed partial class rs_cue_load
{
    public List<long> cueSerial;
    public List<int> cueIndex, cueGrade, cueLevel;
    public List<long> cueExp;
    /// <summary>
    /// One column for each stat, since a row is one cue: the stats of cue i are cueAdvStat1[i] to
    /// cueAdvStat4[i]. The messages about a single cue put them in one list, cueAdvStat, instead.
    /// </summary>
    public List<int> cueAdvStat1, cueAdvStat2, cueAdvStat3, cueAdvStat4;
    public List<long> createDate;
    public List<int> destroyType;
    public List<long> destroyTime;
}

[Message(0xC811)]
public sealed partial class rs_cue_create
{
    public long cueSerial;
    /// <summary>
    /// These are cueGrade and cueLevel in the other messages; only the names differ.
    /// </summary>
    public int cueIndex, grade, level;
    public long exp;
    public List<int> cueAdvStat;
    public long createDate;
    public int destroyType;
    public long destroyTime;
}

[Message(0xC816, NoDecoder = true)]
public sealed partial class rs_cue_update
{
    /// <summary>
    /// The dates and destroyType aren't sent here, so an update must leave those of the known cue
    /// as they are.
    /// </summary>
    public long cueSerial;
    public int cueIndex, cueGrade, cueLevel;
    public long cueExp;
    public List<int> cueAdvStat;
}

[Message(0xC81F, Unspoken = true)]
public sealed partial class rq_cue_deconstruct
{
    public long cueSerial;
}

[Message(0xC820)]
public sealed partial class rs_cue_deconstruct
{
    public int result;
    public long cueSerial, gainExp;
    public int gainCrystal;
}

[Message(0xC821, NeverSent = true), Rows]
public sealed partial class rq_cue_enhance
{
    public long cueSerial;
    /// <summary>
    /// The cue stands once for the whole message, while these two lists are rows: serials 7, 9 with
    /// amounts 2, 1 offer two of 7 and one of 9.
    /// </summary>
    public List<long> consumableSerial;
    public List<int> consumableAmount;
}

[Message(0xC822)]
public sealed partial class rs_cue_enhance
{
    public int result;
    public long cueSerial;
    /// <summary>
    /// Level and experience come as a pair, since experience alone doesn't show that the level has
    /// changed. The grade isn't part of this answer.
    /// </summary>
    public int cueLevel;
    public long cueExp;
}

[Message(0xC823, Unspoken = true)]
public sealed partial class rq_cue_advstat_enhance
{
    public long cueSerial;
    public int statType;
}

[Message(0xC824)]
public sealed partial class rs_cue_advstat_enhance
{
    public int result;
    public long cueSerial;
    /// <summary>
    /// cueAdvStatType answers to statType in the request.
    /// </summary>
    public int cueAdvStatType, cueAdvStatLevel;
}

[Message(0xC825, Unspoken = true)]
public sealed partial class rq_cue_upgrade
{
    public long cueSerial;
}

[Message(0xC826)]
public sealed partial class rs_cue_upgrade
{
    public int result;
    public long cueSerial;
    public int cueGrade;
}

[Message(0xC82E)]
public sealed partial class rs_cue_destroy
{
    public long cueSerial;
}

[Message(0xC832, Unspoken = true)]
public sealed partial class rq_cue_advstat_enhance_auto
{
    public long cueSerial;
    public int statType;
}

[Message(0xC833)]
public sealed partial class rs_cue_advstat_enhance_auto
{
    public int result;
    public long cueSerial;
    public int cueAdvStatType, cueAdvStatLevel;
}

[Message(0xC844, Unspoken = true)]
public sealed partial class rq_cue_copy
{
    /// <summary>
    /// The direction matters: swapping the two serials makes the other cue the source.
    /// </summary>
    public long sourceCueSerial, targetCueSerial;
}

[Message(0xC845, Unspoken = true)]
public sealed partial class rs_cue_copy
{
    public int result;
    public long cueSerial;
    public int cueGrade, cueLv;
    public long cueExp;
    public int gainCrystal;
}

[Message(0xDC5B)]
public sealed partial class rq_cue_change
{
    public long cueSerial;
}

[Message(0xDC5C)]
public sealed partial class rs_cue_change
{
    /// <summary>
    /// userSerial says whose cue this is, so compare it with the player's own before changing the
    /// player's cue. The details come along, so that the cue can be shown without that user's cue
    /// list.
    /// </summary>
    public long userSerial, cueSerial;
    public int cueIndex, cueGrade, cueLevel;
    public List<int> cueAdvStat;
}
