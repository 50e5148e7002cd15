namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>One of the board's brass rails, which lights up from its foot behind the winner who goes up.</summary>
internal sealed class LitRail : Node
{
    /// <summary>The glow reaches so far beyond the board.</summary>
    private const float Rim = 40;

    private readonly Sprite light;
    private readonly float foot, head;

    /// <param name="foot">Where it begins on the board, and where it ends.</param>
    public LitRail(string name, float foot, float head)
    {
        (this.foot, this.head) = (foot, head);
        (Left, Width, Clips) = (-Rim, TournamentMatchingScreen.BoardSize.X + 2 * Rim, true);
        Children.Add(light = new Sprite($"modes/tournament/lit-{name}") { Left = Rim, Size = TournamentMatchingScreen.BoardSize });
        Share = 0;
    }

    public float Share
    {
        set
        {
            Active = value > 0;
            Height = (foot - head) * value;
            Top = foot - Height;
            light.Top = -Top;
        }
    }
}
