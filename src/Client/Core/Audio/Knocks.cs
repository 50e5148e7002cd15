using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Core;

/// <summary>What the things on the table sound like when they touch it.</summary>
public static class Knocks
{
    private const float PitchesApart = .06f, TouchesApart = .3f;

    /// <summary>A checker or something as heavy is put on wood.</summary>
    public static void Put(this Mix mix, float at, float pitch, float force, float side = 0)
    {
        mix.Add(new Struck(Body.Board, mix.About(pitch, PitchesApart), .5f + .3f * force), at, force * .8f, side);
        // Small speakers let only this part be heard. It depends on the very spot that touches first.
        mix.Add(new Struck(Body.Ivory, mix.About(1500 + 2 * pitch, TouchesApart), .8f), at, force * .7f, side);
    }
}
