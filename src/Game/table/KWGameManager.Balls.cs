using Felthaven.Engine.Spheres;
using Felthaven.Game.Table.Look;
using static Felthaven.Game.Table.KWBallController;

namespace Felthaven.Game.Table;

/// <summary>The balls of the scene. Each pool ball has a twin, which is shown instead once the ball has dropped into a pocket.</summary>
public sealed partial class KWGameManager
{
    public int ballsCount => ballControllers.Count;

    /// <summary>In scene units.</summary>
    public float ballRadius { get; private set; }

    // Both lists are indexed by the balls' numbers.
    public List<KWBallController> ballControllers { get; } = [];
    public List<KWBallController> ballHoleInControllers { get; } = [];

    void CreateBalls(int count, bool pool, TableView view)
    {
        SceneObject onTable = Object.Add(new SceneObject("Balls"));
        SceneObject sunk = Object.Add(new SceneObject("Sunk balls"));
        float scale = TableView.BallScale * (float)MatchHelper.GetGameModeBallScale();
        BPCoordinateConverter.ballRadius = ballRadius = scale / 2;
        IReadOnlyList<SphereSkin> skins = TableView.Skins(pool);
        for (int i = 0; i < count; i++)
        {
            SphereSkin skin = skins[Math.Min(i, skins.Count - 1)];
            bool cueBall = pool && i == 0;
            ballControllers.Add(CreateBall(view.Ball(skin), i, scale, onTable, cueBall ? "MainBall" : "Ball"));
            if (!pool) continue;
            KWBallController twin = CreateBall(TableView.SunkBall(skin), i, scale, sunk, cueBall ? "HoleInMainBall" : "HoleInBall");
            twin.Object.Add(TableView.Shadow(sunk: true));
            twin.Show(ShowType.AllHide);
            ballHoleInControllers.Add(twin);
        }
    }

    static KWBallController CreateBall(SphereRenderer ball, int id, float scale, SceneObject parent, string layer)
    {
        ball.Name = $"Ball{id}";
        ball.Object.Scale = new Vector3(scale);
        parent.Add(ball.Object);
        ball.Object.LayerName = layer;
        return ball.Object.Add(new KWBallController { id = id });
    }

    public void SetBallPostion(int ballIndex, BallType ball)
    {
        KWBallController onTable = ballControllers[ballIndex];
        KWBallController? sunk = Sunk(ballIndex);
        Vector3 place = ball.in_hole == 0 ? BPCoordinateConverter.FooToViewPosition(ball) : FallingPosition(ball);
        // A resting ball that is suddenly this far away was put there: it appears at once instead of gliding.
        if (ball.v == default && Vector3.Distance(place, onTable.Object.Position) > 2f * ballRadius) onTable.Object.Jump();
        onTable.Object.Position = place;
        sunk?.Object.Position = onTable.Object.Position;
        if (!ball.in_table_show)
        {
            onTable.Show(GlobalGameData.Instant.matchType == MatchType.EventMissionEdit ? ShowType.BallGeoHide : ShowType.AllHide);
            return;
        }

        bool hasDropped = ball.in_hole != 0 && ball.in_hole_store != 0;
        onTable.Show(ball.in_game && !hasDropped ? ShowType.Show : ShowType.AllHide);
        if (hasDropped) sunk?.Show(ShowType.Show);
        else if (ball.in_game) sunk?.Show(ShowType.AllHide);
    }

    /// <summary>
    /// Where to show a ball that falls into a pocket: it moves to the pocket's middle. In the simulation it circles between the pocket's
    /// walls and rolls off under the cloth, which can't be seen from above.
    /// </summary>
    static Vector3 FallingPosition(BallType ball)
    {
        // The depth in metres at which the ball has reached the pocket's middle.
        const double Deep = 0.04;
        Vect middle = GameManager.Instant!.GetBordesType().hole[ball.in_hole - 1].pos with { z = ball.r.z };
        return BPCoordinateConverter.FooToViewPosition(ball.r + (middle - ball.r) * Math.Clamp(-ball.r.z / Deep, 0, 1));
    }

    /// <summary>A ball without a valid rotation keeps its last one.</summary>
    public void SetBallRotate(int ballIndex, BallType ball)
    {
        Quaternion turn = BPCoordinateConverter.FooToViewRotate(ball);
        if (turn.W == 0) return;
        ballControllers[ballIndex].Object.SceneRotation = turn;
        Sunk(ballIndex)?.Object.SceneRotation = turn;
    }

    /// <summary>Shows the ball on the cloth again, and no longer in the ball return.</summary>
    public void ShowBall(int ball_id)
    {
        ballControllers[ball_id].Show(ShowType.Show);
        Sunk(ball_id)?.Show(ShowType.AllHide);
    }

    public void ShowHoleInBall(int ball_id)
    {
        ballControllers[ball_id].Show(ShowType.AllHide);
        Sunk(ball_id)?.Show(ShowType.Show);
    }

    public void HideSunkBall(int ball_id) => Sunk(ball_id)?.Show(ShowType.AllHide);

    public void HoleInBall(int ball_id) => HideBall(ball_id);

    public void HideBall(int ball_id) => ballControllers[ball_id].Show(ShowType.AllHide);

    public Vector3 GetViewBallPosition(int ballIndex) => ballControllers[ballIndex].Object.ScenePosition;

    KWBallController? Sunk(int ballIndex) => ballIndex < ballHoleInControllers.Count ? ballHoleInControllers[ballIndex] : null;
}
