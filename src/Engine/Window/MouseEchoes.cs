using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>
/// X11 reports a press twice: at once as the mouse's own, and as the pointer's when the window manager has looked at it and lets it through. After a
/// light tap the button is up again by then, and the second report would be another click. Only the time of the press, which both bear, tells it
/// from a real one: two quick clicks, too, can be heard of together.
/// </summary>
internal static unsafe class MouseEchoes
{
    private const int DeviceEvent = 35, Press = 4, LeftButton = 1;

    private static uint? lastPress;

    public static void Drop()
    {
        if (OperatingSystem.IsLinux() && Environment.Is64BitProcess)
            SDL_SetX11EventHook(&IsWanted, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsWanted(nint _, nint told)
    {
        var e = (Event*)told;
        if (e->Type != DeviceEvent || e->Kind != Press || e->Report == null || e->Report->Button != LeftButton)
            return true;
        var time = e->Report->Time;
        if (e->Report->Device != e->Report->Source)
            return lastPress is not { } last || (int)(time - last) > 0;
        // While another window has the keyboard, SDL passes over the first report, and the second is the click.
        if (SDL_GetKeyboardFocus() != null)
            lastPress = time;
        return true;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct Event
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public Report* Report;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct Report
    {
        [FieldOffset(40)] public uint Time;
        [FieldOffset(48)] public int Device;
        [FieldOffset(52)] public int Source;
        [FieldOffset(56)] public int Button;
    }
}
