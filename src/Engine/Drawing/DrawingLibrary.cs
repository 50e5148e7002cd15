using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ruzizezare.Engine;

/// <summary>Finds the native drawing library. The usual one also knows the system's fonts, but does not load on a system that lacks the library
/// for them; there its plain twin draws.</summary>
internal static class DrawingLibrary
{
    private const string Usual = "libSkiaSharp";
    private const string Plain = "libSkiaSharpPlain";

#pragma warning disable CA2255 // Whatever draws first, be it a test, has to find it.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Find()
    {
        if (OperatingSystem.IsLinux())
            NativeLibrary.SetDllImportResolver(typeof(SKCanvas).Assembly, Load);
    }

    /// <summary>0 leaves the search to the system.</summary>
    private static nint Load(string name, Assembly assembly, DllImportSearchPath? places) =>
        name == Usual && !NativeLibrary.TryLoad(Usual, assembly, places, out _) && NativeLibrary.TryLoad(Plain, assembly, places, out var plain) ? plain : 0;
}
