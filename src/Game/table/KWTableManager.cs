using Felthaven.Engine.Spheres;
using Felthaven.Game.Table.Look;

namespace Felthaven.Game.Table;

/// <summary>The balls' shadows on the cloth.</summary>
public sealed class KWTableManager : Component
{
    /// <summary>How far shadows fall outwards, as a share of the ball's distance from the table's middle.</summary>
    const float Outwards = 0.013f;

    readonly List<SceneObject> shadowList = [];

    /// <summary>Null outside a match.</summary>
    public static KWTableManager? Instant { get; private set; }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    protected override void OnStart()
    {
        for (int i = 0; i < KWGameManager.Instant!.ballsCount; i++)
        {
            SphereShadow shadow = TableView.Shadow();
            shadow.Alpha = GetBallStrokeAlpha();
            shadow.Object.Scale = new Vector3(TableView.BallScale * (float)MatchHelper.GetGameModeBallScale());
            shadowList.Add(Object.Add(shadow.Object));
        }
    }

    /// <summary>The opacity of the balls' shadows, which are fainter on some tables.</summary>
    public static float GetBallStrokeAlpha() => KWGameManager.GetTableName() switch
    {
        "table_6" => 0.7f,
        "table_4" or "table_8" => 0.85f,
        _ => 1,
    };

    public void UpdateShadowPosition()
    {
        Vector3 middle = BPCoordinateConverter.FooToViewCenterPosition();
        List<KWBallController> balls = KWGameManager.Instant!.ballControllers;
        for (int i = 0; i < shadowList.Count; i++)
        {
            bool seen = balls[i].Object.Active;
            shadowList[i].On = seen;
            if (!seen) continue;
            Vector3 ball = balls[i].Object.ScenePosition;
            shadowList[i].ScenePosition = ball + (ball - middle) * Outwards;
        }
    }
}
