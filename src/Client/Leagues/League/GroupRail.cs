using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>The whole group as a string of checkers: those who go up, who stay, who go down, and the player among them.</summary>
internal sealed class GroupRail : Node
{
    private const float Middle = 22, Bead = 10, OwnBead = 20, RoomOfBead = 25;

    private IReadOnlyList<LeagueZone> zones = [];
    private int own;

    /// <param name="ownRank">From 1; 0 while it is not known.</param>
    public void Show(IReadOnlyList<LeagueZone> zones, int ownRank)
    {
        (this.zones, own) = (zones, ownRank);
        InvalidateDrawing();
    }

    protected override float Bleed => 12;

    protected override void Build() => Height = 2 * Middle;

    protected override void Draw(SKCanvas canvas)
    {
        var step = Width / Math.Max(1, zones.Count);
        var scale = Math.Min(1, step / RoomOfBead);
        for (var i = 0; i < zones.Count; i++)
            if (i != own - 1)
                DrawBead(i, zones[i] switch { LeagueZone.Promotion => "up", LeagueZone.Demotion => "down", _ => "safe" }, Bead, scale);
        if (own > 0 && own <= zones.Count)
            DrawBead(own - 1, "you", OwnBead, Math.Max(.8f, scale));

        void DrawBead(int index, string name, float radius, float size)
        {
            var x = step * (index + .5f);
            using (canvas.At((IsMirrored ? Width - x : x) - radius * size, Middle - radius * size, size))
                Stage.Catalog.Find<Picture>($"progress/rank/{name}")?.Draw(canvas);
        }
    }
}
