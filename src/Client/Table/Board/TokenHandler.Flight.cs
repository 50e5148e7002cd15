using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

// The ways through the air.
public sealed partial class TokenHandler
{
    private const float HeldScale = 1.2f, PeakScale = 1.12f;
    private const float TakeOffTime = .26f, DropTime = .12f, TimePerPoint = .03f;
    private const float SquashTime = .09f, Squash = .03f;

    /// <summary>Quick off the board, then settling: pieces are heavy.</summary>
    private static readonly Ease heavy = Eases.Curve(.3f, .1f, .3f, 1);

    private Tween? movement;
    private FlightPath path;
    private bool isFlying;

    /// <summary>Flies to a holder, which then takes the checker. A checker that is hit waits until the other one has come near.</summary>
    public void MoveToken(TokenHolder target, bool reversed, float delay, Action landed)
    {
        var slot = target.GetLandingSlot(this);
        var end = target.GetNextTokenPosition(slot, landingPosition: true);
        var over = reversed ? end : target.GetNextTokenPosition(slot + 1, landingPosition: true);
        Leave();
        Fly(new FlightPath(target, end, over, HasTrail: reversed), delay, FlightTime(end), () =>
        {
            target.AddToken(this, initialising: false);
            landed();
        });
    }

    /// <summary>How long a flight to this place takes from where the checker is now.</summary>
    public float FlightTime(Vector2 end) =>
        (figure.Lift > 0 ? DropTime : TakeOffTime) + TimePerPoint * Vector2.Distance(Spot, end) / BoardPlan.PointWidth;

    /// <summary>Comes in from beside the board when the pieces are set up, and stays where it already belongs.</summary>
    public void FlyIn(Vector2 from, float delay, float time)
    {
        var end = Spot;
        Spot = from;
        Fly(new FlightPath(currentPointHandler!, end, end, HasTrail: false), delay, time, static () => { });
    }

    private void GoHome(Action? landed = null)
    {
        isDragged = false;
        if (currentPointHandler is not { } home)
            return;
        MoveToken(home, reversed: true, 0, landed ?? (static () => { }));
    }

    private void Leave()
    {
        currentPointHandler?.RemoveToken(this);
        MoveTo(board.selectedTokenParent);
    }

    private void Fly(FlightPath way, float delay, float time, Action landed)
    {
        StopFlight();
        isFlying = true;
        board.FlyingTokens++;
        path = way;
        movement = Tween.Run(time, Travel).With(Eases.Linear).Delay(delay).For(this)
            .OnStart(() => path = path.From(Spot, figure.Lift, figure.Tilt, Scale.X))
            .OnDone(() =>
            {
                Land();
                landed();
            });
    }

    private void StopFlight()
    {
        movement?.Kill();
        movement = null;
        if (!isFlying)
            return;
        isFlying = false;
        board.FlyingTokens--;
    }

    private void Travel(float t)
    {
        var share = heavy(t);
        Spot = path.SpotAt(share);
        figure.Lift = path.LiftAt(t);
        figure.Tilt = path.TiltAt(share);
        figure.Trail = path.HasTrail ? path.SpotAt(Math.Max(0, share - .18f)) - Spot : Vector2.Zero;
        Scale = new Vector2(path.ScaleAt(share, t));
    }

    private void Land()
    {
        isFlying = false;
        board.FlyingTokens--;
        figure.Trail = Vector2.Zero;
        var rest = path.Target.TokenScale;
        movement = Tween.Run(SquashTime, t =>
        {
            var squash = Squash * MathF.Sin(t * MathF.PI);
            Scale = new Vector2(rest * (1 + squash), rest * (1 - squash));
        }).With(Eases.Linear).For(this);
    }

    /// <summary>The way over the board to a holder, bent so that a checker comes in from the side on which the stack is open.</summary>
    private readonly record struct FlightPath(TokenHolder Target, Vector2 End, Vector2 Over, bool HasTrail)
    {
        private Vector2 Start { get; init; }
        private float StartLift { get; init; }
        private float StartTilt { get; init; }
        private float StartScale { get; init; }

        public FlightPath From(Vector2 start, float lift, float tilt, float scale) =>
            this with { Start = start, StartLift = lift, StartTilt = tilt, StartScale = scale };

        public Vector2 SpotAt(float share) => Curves.Cubic(Start, (Start + Over) / 2, Over, End, share);

        /// <summary>A checker from the board rises and comes down; one from the hand only comes down.</summary>
        public float LiftAt(float t) => StartLift * (1 - t) * (1 - t) + (1 - StartLift) * 4 * t * (1 - t);

        public float TiltAt(float share) => StartTilt + ((Target.IsUpright ? 1 : 0) - StartTilt) * share;

        public float ScaleAt(float share, float t) =>
            StartScale + (Target.TokenScale - StartScale) * share + (PeakScale - 1) * (1 - StartLift) * 4 * t * (1 - t);
    }
}
