/*
 * Rolls one die, 1 to 6, as Next excludes its upper bound.
 */
namespace Ruzizezare.Rules;

public static class RandomExtensions
{
    public static int RollDie(this Random random) => random.Next(1, 7);
}
