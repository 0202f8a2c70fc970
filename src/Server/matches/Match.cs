using Felthaven.Core.Data.Records;
using Felthaven.Core.Rules;
using Felthaven.Server.Cups;
using Felthaven.Server.Races;
using Felthaven.Server.Rooms;
using static Felthaven.Core.Data.Records.BS_DATA;

namespace Felthaven.Server.Matches;

/// <summary>
/// Two players at a table, from the moment they have found each other until both have gone. It is kept with every shot, so that a match
/// goes on after the server has been killed.
/// </summary>
[StorageName("Match"), FormerProperties("IsPlayed", "Expected")]
public sealed class Match : Entity
{
    public int Room { get; set; }

    public MatchPhase Phase { get; set; }

    /// <summary>The rule that is played; some rooms draw a new one for each match.</summary>
    public EGAME_ROOM_RULE1 Rule { get; set; }

    /// <summary>The server's run that looks after this match. Actions scheduled in an earlier run are lost.</summary>
    public Guid Run { get; set; }

    /// <summary>When the match stops waiting for what its phase needs.</summary>
    public DateTime Due { get; set; }

    /// <summary>What was left of the turn when the player's connection was lost.</summary>
    public TimeSpan? Pause { get; set; }

    public Seat[] Seats { get; set; } = [];

    /// <summary>Both clients lay out the balls by this number, so that they lie alike.</summary>
    public int Seed { get; set; }

    /// <summary>The players have chosen each other: if one leaves, nobody else steps in.</summary>
    public bool IsAmongFriends { get; set; }

    /// <summary>The coins that each player stakes.</summary>
    public long Fee { get; set; }

    /// <summary>Frames that these two have finished.</summary>
    public int Frames { get; set; }

    /// <summary>Frames that each player has won in the current series.</summary>
    public int[] Series { get; set; } = new int[2];

    public PoolTurn Pool { get; set; }

    public CaromTurn Carom { get; set; }

    /// <summary>The seat that began, and plays the white ball at carom.</summary>
    public int White { get; set; }

    /// <summary>Turns of the same player in a row, from 1 on. In a race the count starts again after each turn without a score.</summary>
    public int Combo { get; set; }

    /// <summary>How long the current turn lasts, as players see it; null in a match from a former release.</summary>
    public TimeSpan? TurnTime { get; set; }

    /// <summary>When the current turn is over.</summary>
    public DateTime TurnEnds { get; set; }

    /// <summary>What is left of a match with a time limit.</summary>
    public TimeSpan? TimeLeft { get; set; }

    /// <summary>Since when the match's clock has been running; null while balls roll or a player is missing.</summary>
    public DateTime? Started { get; set; }

    /// <summary>Coins that lie on the table, for whoever scores next.</summary>
    public long Pot { get; set; }

    /// <summary>Where a reward waits in this turn: 1 to 6, 0 for nowhere.</summary>
    public int BonusPocket { get; set; }

    /// <summary>Counts all turns, so that what was scheduled for one does nothing in the next.</summary>
    public int Turn { get; set; }

    /// <summary>The shot in progress.</summary>
    public rs_pvp_shot_b? Shot { get; set; }

    /// <summary>
    /// What the shot does on the server's own table, and how long its balls roll. Another thread computes it. It isn't stored, and may be
    /// missing: read it with <see cref="Shots.Foresee"/>.
    /// </summary>
    internal Task<(rq_pvp_shot_result_b Report, TimeSpan Length)>? Foreseen { get; set; }

    /// <summary>When the balls began to roll. After a server failure the default, so that nobody has to wait for them again.</summary>
    [StorageName("BallsRest")] public DateTime Struck { get; set; }

    /// <summary>When the first turn since the fees were paid began; in a cup, when the clients began to set up their tables.</summary>
    public DateTime? FirstTurn { get; set; }

    /// <summary>
    /// When a person began to wait for the end of this round of a cup. If they lose the connection meanwhile, the wait doesn't start anew.
    /// </summary>
    public DateTime? AwaitedSince { get; set; }

    /// <summary>The report that counts; null until both players have heard it.</summary>
    public rq_pvp_shot_result_b? Report { get; set; }

    /// <summary>Where all balls lay after the last shot. Before the first shot null at pool, and the opening layout at carom.</summary>
    public Layout? Layout { get; set; }

    /// <summary>Where the shooter has put the cue ball in this turn.</summary>
    public rq_pvp_ball_inhand_b? CueBall { get; set; }

    /// <summary>What follows from the shot, once it is known.</summary>
    public Verdict? Verdict { get; set; }

    /// <summary>The race to which this table belongs; 0 for none.</summary>
    [StorageName("Race")] public long RaceNumber { get; set; }

    /// <summary>The cup of which this match is a round; 0 for none.</summary>
    [StorageName("Cup")] public long CupNumber { get; set; }

    /// <summary>In a race: until then a foul keeps the player from shooting.</summary>
    public DateTime HeldUntil { get; set; }

    /// <summary>Whether a character forgives a foul in this turn; null until the shooter's client has asked.</summary>
    public bool? IsGuarded { get; set; }

    /// <summary>The turn before this one, for taking the last shot back. Null if that shot scored: then it stands.</summary>
    public EarlierTurn? Earlier { get; set; }

    /// <summary>How many shots have been taken back.</summary>
    public int TakenBack { get; set; }

    internal BS_GAMETABLE Table => Context.Row<BS_GAMETABLE>(Room);

    internal DateTime Now => Context.Server.MonotonicNow;

    internal bool IsRace => RaceNumber != 0;

    internal Race? Race => IsRace ? Context.Get<Race>(RaceNumber) : null;

    internal Cup? Cup => CupNumber == 0 ? null : Context.Get<Cup>(CupNumber);

    /// <summary>Whether a person who is already through to the next round of the cup waits for this round to end.</summary>
    internal bool IsAwaited =>
        Cup is { } cup && cup.People.Any(player => player.Match is not { HasBegun: true } && !cup.Away.ContainsKey(player.Serial));

    /// <summary>What this match costs each player: a cup has one fee for all its rounds.</summary>
    internal long Price => Cup is { } cup && cup.SlotOf(this) >= Bracket.Semifinals ? 0 : Fee;

    /// <summary>What the winner gets.</summary>
    internal long Prize => Cup is { } cup && cup.SlotOf(this) != Bracket.Final ? 0 : Table.PrizeFor(Fee);

    /// <summary>All fees paid for this prize.</summary>
    internal long Staked => Fee * (Cup == null ? Seats.Length : Cup.Size);

    internal PoolJudge? PoolJudge => IsRace ? PoolJudge.For(Rule)?.ForRace : PoolJudge.For(Rule);

    internal int Shooter => PoolJudge != null ? Pool.Seat : Carom.Seat;

    internal Seat ShootingSeat => Seats[Shooter];

    /// <summary>
    /// Whether a player who leaves now loses: from the first turn on; in a cup, and between the frames of a series, even while the tables
    /// are set up.
    /// </summary>
    internal bool HasBegun =>
        Phase is MatchPhase.Aiming or MatchPhase.Rolling || (Phase == MatchPhase.Entering && (CupNumber != 0 || Series.Sum() > 0));

    /// <summary>Only one of the two is a person.</summary>
    internal bool IsAgainstComputer => !IsRace && Seats.Count(static seat => seat.IsPerson) == 1;

    /// <summary>The seat whose client plays this turn: the shooter's, or the opponent's if the shooter has none.</summary>
    internal int Driver => ShootingSeat.IsPerson ? Shooter : 1 - Shooter;

    /// <summary>At carom each player has a cue ball: 0 is the white one, 1 the yellow one.</summary>
    internal int CueBallOf(int seat) => seat == White ? 0 : 1;

    /// <summary>
    /// The player's wins against this opponent: in an all-in the frames of the series, otherwise all matches since they met.
    /// </summary>
    internal int WinsOf(int seat) => Table.IsAllIn ? Series[seat] : Seats[seat].Wins;

    /// <summary>Compares frames of the series first, then coins won by shots, then points.</summary>
    internal bool IsBehind(int seat) => Standing(seat).CompareTo(Standing(1 - seat)) < 0;

    internal bool IsEven => Standing(0) == Standing(1);

    /// <summary>The player is missing because the server failed, and loses nothing by it.</summary>
    internal bool KeepsStake(Seat seat) =>
        seat is { IsPerson: true, Missing: not null } && Context.PlayerOf(seat.Player).Get<MatchStatus>().KeepsStake;

    internal int SeatOf(long player) => Array.FindIndex(Seats, seat => seat.IsPerson && seat.Player == player);

    internal void Send(Response message)
    {
        for (int seat = 0; seat < Seats.Length; seat++) Send(seat, message);
    }

    internal void SendToOther(Player player, Response message) => Send(1 - SeatOf(player.Serial), message);

    internal void Send(int seat, Response message)
    {
        if (Seats[seat] is { IsPerson: true, HasLeft: false } person) Context.Send(person.Player, message);
    }

    /// <summary>Called when the match is created, and when it goes on after a server failure.</summary>
    internal void BeginRun()
    {
        Run = Context.Server.InstanceId;
        Context.Get<PlayersAtTables>().Add(this);
    }

    (int, long, int) Standing(int seat) => (Series[seat], Seats[seat].Takings, Seats[seat].Score);

    /// <summary>Begins a phase with a time limit.</summary>
    internal void WaitFor(MatchPhase phase, TimeSpan time)
    {
        Phase = phase;
        Pause = null;
        Due = Now + time;
        MatchClock.Wake(this, time);
    }
}
