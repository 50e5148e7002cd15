using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Table;

// The ways through the air.
public sealed partial class TokenHandler
{
    private const float HeldScale = 1.2f, PeakScale = 1.12f;
    private const float TakeOffTime = .26f, DropTime = .12f, TimePerPoint = .03f;
    private const float ReverseSpeed = 1.6f;
    private const float SquashTime = .09f, Squash = .03f;

    /// <summary>Quick off the board, then settling: pieces are heavy.</summary>
    private static readonly Ease heavy = Eases.Curve(.4f, .1f, .6f, 1);

    private Tween? movement;
    private FlightPath path;
    private bool isFlying;

    /// <summary>Flies to a holder, which then takes the checker, and returns the seconds that it needs.</summary>
    public float MoveToken(TokenHolder target, Action landed, string? sound = null, float delay = 0)
    {
        var slot = target.GetLandingSlot(this);
        var end = target.GetNextTokenPosition(slot, landingPosition: true);
        // Bent, so that it comes in from the side on which the stack is open.
        var over = target.GetNextTokenPosition(slot + 1, landingPosition: true);
        return MoveTo(new FlightPath(target, end, over, HasTrail: false), 1, landed, sound, delay);
    }

    /// <summary>Flies back, faster and with a trail.</summary>
    public void ReverseMove(TokenHolder target, Action landed, string? sound = null)
    {
        var end = target.GetNextTokenPosition(target.GetLandingSlot(this), landingPosition: true);
        MoveTo(new FlightPath(target, end, end, HasTrail: true), ReverseSpeed, landed, sound, 0);
    }

    /// <summary>Comes in from beside the board to where it belongs already.</summary>
    public void FlyIn(Vector2 from, float delay, float time, Action landed)
    {
        var (home, end) = (currentPointHandler!, Spot);
        Active = true;
        MoveTo(board.selectedTokenParent);
        Spot = from;
        figure.Tilt = 0;
        Fly(new FlightPath(home, end, end, HasTrail: false), delay, time, () =>
        {
            home.Settle(this);
            landed();
        });
    }

    private void GoHome(Action? landed = null)
    {
        isDragged = false;
        if (currentPointHandler is not { } home)
            return;
        home.RemoveToken(this);
        var end = home.GetNextTokenPosition(home.tokens.Count, landingPosition: true);
        MoveTo(new FlightPath(home, end, end, HasTrail: false), 1, landed ?? (static () => { }), AudioClipNames.tokenPlace, 0);
    }

    private float MoveTo(FlightPath way, float speed, Action landed, string? sound, float delay)
    {
        var time = (figure.Lift > 0 ? DropTime : TakeOffTime) + TimePerPoint * Vector2.Distance(Spot, way.End) / BoardPlan.PointWidth;
        currentPointHandler?.RemoveToken(this);
        MoveTo(board.selectedTokenParent);
        Fly(way, delay, time / speed, () =>
        {
            if (sound != null)
                AudioManager.I.PlayEffect(sound);
            // A place that cannot take it means that the board has lost the game's thread.
            if (!way.Target.AddToken(this, initialising: false))
                GameManager.I.Reconnect();
            landed();
        });
        return time / speed;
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
