namespace Ruzizezare.Bench;

/// <summary>A benchmark prints its own figures. It is found by its type: one file each, and no list to enter it in.</summary>
internal interface IBenchmark
{
    void Run();
}
