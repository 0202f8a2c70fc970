namespace Felthaven.Core.Physics;

/// <summary>Sets the balls and cushions of each game, and begins the roll that opens a carom match.</summary>
public partial class TableWorld
{
    Vect tempHolePos;

    /// <summary>
    /// Moves the racked balls a little, as if racked by hand. Takes the seed that the table was set up with, so that all see the same
    /// break.
    /// </summary>
    public void RackByHand(int randomSeed)
    {
        if (!IsCarom) PoolRack.PushTogether(balls.ball, randomSeed);
    }

    protected void SetBalls(PhysicGameType type, BallType[] newBalls)
    {
        balls.gametype = type;
        balls.nr = newBalls.Length;
        balls.ball = newBalls;
    }

    public void Create6HoleWalls() => walls = PoolWalls.All;

    /// <summary>Starts the opening roll: the carom balls roll up the table before the first shot.</summary>
    public void BeginRandomRoll(int randomSeed)
    {
        if (gameType == PhysicGameType.GAME_3CUSHION) Begin3CushionRandomRoll(randomSeed);
        else BeginBall4RandomRoll(randomSeed);
    }

    public void Begin3CushionRandomRoll(int randomSeed)
    {
        LagRoll.ThreeCushion(balls, randomSeed);
        updatePause = false;
    }

    public void BeginBall4RandomRoll(int randomSeed)
    {
        LagRoll.FourBall(balls, randomSeed);
        updatePause = false;
    }

    /// <summary>Where computer players aim to pot into a pocket, 0 to 5. Any other number repeats the answer of the last call.</summary>
    public Vect TransHolePosFromAI(int holeId)
    {
        tempHolePos = holeId switch
        {
            0 => new(0.433802, 0, 0),
            1 => new(-0.433802, 0, 0),
            2 => new(0.405045, 0.84679, 0),
            3 => new(-0.405045, 0.84679, 0),
            4 => new(-0.405045, -0.84679, 0),
            5 => new(0.405045, -0.84679, 0),
            _ => tempHolePos,
        };
        return tempHolePos;
    }
}
