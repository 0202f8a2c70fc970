namespace Felthaven.Game.Table.Cue;

/// <summary>
/// Skittles that a player puts in the balls' way in practice. While no ball rolls they can be dragged, and are removed by dragging them off
/// the table.
/// </summary>
sealed class Obstacles : Component
{
    public Obstacles() => Name = "Obstacles";

    /// <summary>Null outside a match.</summary>
    public static Obstacles? Instant { get; private set; }

    public static bool CanMove =>
        MatchHelper.GetMatchState() == MatchState.ShotWait && MatchHelper.isExerciseMatch() && !MatchHelper.isVideoReplay();

    /// <summary>Adds an obstacle as near to the middle of the table as there is room.</summary>
    public void Add()
    {
        GameManager table = GameManager.Instant!;
        ObstacleType obstacle = table.CreateObstacle();
        if (Skittle.Put(obstacle, BPCoordinateConverter.FooToViewPosition(obstacle.r)))
        {
            Object.Add(new Skittle(obstacle).Object);
            return;
        }

        table.DeleteObstacle(obstacle.nr);
        PopupManager.Instant.AddToastMsg(null, Texts.Get(Say.YouCantDoThisRightNow));
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed() => Instant = null;

    sealed class Skittle : Widget, ITouched
    {
        /// <summary>The sizes of the picture and of the area that takes touches, which is larger because fingers are.</summary>
        const int Side = 34, Reach = 50;

        const float Leaving = 0.35f;

        readonly ObstacleType obstacle;

        public Skittle(ObstacleType obstacle)
        {
            this.obstacle = obstacle;
            Name = "Skittle";
            Size = (Side, Side);
            With = [new HitArea { Size = new Vector2(Reach) }];
            At = TableOnScreen.Place(obstacle.r);
        }

        /// <summary>Moves the obstacle to the wanted point or beside it. Returns false, and moves nothing, if there is no room.</summary>
        public static bool Put(ObstacleType obstacle, Vector3 wanted)
        {
            if (FreePlace.Find(obstacle, wanted, GameManager.Instant!.GetFreeBallArea(obstacle.d / 2)) is not { } place) return false;
            obstacle.r = place;
            return true;
        }

        /// <summary>Whether the finger is beyond the cushions.</summary>
        bool IsOffTheTable => !BPCoordinateConverter.isViewToFooAreaIn(Finger, GameManager.Instant!.GetFreeBallArea(-obstacle.d));

        static Vector3 Finger => BPUIHelper.ScreenToWorldPosition(new Vector3(Pointer.Position, 0f));

        void ITouched.OnDrag(Vector2 delta)
        {
            if (!CanMove) return;
            Put(obstacle, Finger);
            Alpha = IsOffTheTable ? Leaving : 1f;
        }

        void ITouched.OnDragEnd()
        {
            Alpha = 1f;
            if (!CanMove || !IsOffTheTable) return;
            GameManager.Instant!.DeleteObstacle(obstacle.nr);
            Object.Destroy();
        }

        /// <summary>Makes room when a ball is put back or laid out where the obstacle stands.</summary>
        protected override void OnFixedStep()
        {
            if (CanMove && FreePlace.IsTaken(obstacle, obstacle.r)) Put(obstacle, BPCoordinateConverter.FooToViewPosition(obstacle.r));
            At = TableOnScreen.Place(obstacle.r);
        }

        protected override void Paint(Canvas canvas) => canvas.Sprite("skittle", Area, Colour);
    }
}
