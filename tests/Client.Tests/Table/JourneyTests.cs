/*
 * Sends one node onto another and back while a test holds the clock. The face flies to a
 * counterpart on a page with its own scale, the window changes size halfway, and the face must
 * still land exactly over it before it comes home.
 */
using System.Numerics;
using Ruzizezare.Client.Table;

namespace Ruzizezare.Client.Tests.Table;

public sealed class JourneyTests
{
    /// <summary>The other page has its own scale, and its place moves with the window.</summary>
    [Fact]
    public void AFaceFliesToItsCounterpartAndHomeWhileTheWindowIsDragged()
    {
        using var driver = new StageDriver();
        var face = new Node { Size = new Vector2(200), Left = 40, Top = 300 };
        var counterpart = new Node { Size = new Vector2(50), Right = 10, Bottom = 10 };
        // The page's scale of .8 makes the counterpart's 50 units appear as 40, so the face of 200
        // has to shrink to a fifth.
        driver.Add(new Node { Inset = 0, Children = { face, new Node { Inset = 0, Scale = new Vector2(.8f), Children = { counterpart } } } });

        face.GoTo(counterpart, .5f);
        driver.Run(.2);
        // The flight goes from scale 1 to .2. The range leaves out both ends, so a face that jumps
        // or has not set off fails.
        Assert.InRange(face.WorldScale.X, .25f, .95f);
        // The counterpart hangs on the right and bottom edges, so the new size moves the goal in
        // mid-flight.
        driver.Stage.Resize(640, 1300, 1);
        driver.RunUntil(() => face.Alpha == 0, 1);
        Assert.Equal(1, counterpart.Alpha);
        AssertCovers(counterpart);

        face.ComeFrom(counterpart, .5f);
        AssertCovers(counterpart);
        Assert.Equal(0, counterpart.Alpha);
        driver.Run(1);
        Assert.Equal((Vector2.Zero, Vector2.One, 1), (face.Shift, face.Scale, face.Alpha));

        void AssertCovers(Node other)
        {
            // Middles and widths are compared in world units, as the two nodes have different
            // parents and scales.
            Assert.Equal(other.ToWorld(other.Size / 2).X, face.ToWorld(face.Size / 2).X, .01f);
            Assert.Equal(other.ToWorld(other.Size / 2).Y, face.ToWorld(face.Size / 2).Y, .01f);
            Assert.Equal(other.Width * other.WorldScale.X, face.Width * face.WorldScale.X, .01f);
        }
    }
}
