using Ruzizezare.Engine.Synthesis;

namespace Ruzizezare.Client.Core;

/// <summary>What the things on the table sound like when they touch it.</summary>
public static class Knocks
{
    /// <summary>A checker or something as heavy is put on wood.</summary>
    public static void Put(this Mix mix, float at, float pitch, float force, float side = 0)
    {
        mix.Add(new Struck(Body.Board, pitch, .5f + .3f * force), at, force * .8f, side);
        // Small speakers let only this part be heard.
        mix.Add(new Struck(Body.Ivory, 1500 + 2 * pitch, .8f), at, force * .7f, side);
    }
}
