using System.Runtime.CompilerServices;

namespace Ruzizezare.Server.Tests;

/// <summary>A lock that was taken out of turn would stop a server for good one day. The server catches and logs what fails in it, so the tests end here.</summary>
internal static class LockWatch
{
    [ThreadStatic]
    private static bool isExpected;

    [ModuleInitializer]
    internal static void Begin() => AppDomain.CurrentDomain.FirstChanceException += static (_, thrown) =>
    {
        if (thrown.Exception is LockRecursionException && !isExpected)
            Environment.FailFast(thrown.Exception.Message);
    };

    /// <summary>Whether something takes a lock out of turn.</summary>
    public static bool Catches(Action action)
    {
        isExpected = true;
        try
        {
            action();
            return false;
        }
        catch (LockRecursionException)
        {
            return true;
        }
        finally
        {
            isExpected = false;
        }
    }
}
