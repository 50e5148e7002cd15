using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

/// <summary>
/// Windows and macOS hold the program while its window is being moved or resized by hand. They let it draw in between, and this lets it live
/// on as well: the rival does not wait.
/// </summary>
internal sealed unsafe class LiveResize : IDisposable
{
    private readonly GCHandle self;
    private readonly Action frame;

    public LiveResize(Action frame)
    {
        this.frame = frame;
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&Watch, GCHandle.ToIntPtr(self));
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&Watch, GCHandle.ToIntPtr(self));
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Watch(nint self, SDL_Event* e)
    {
        if (e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 != 0)
            ((LiveResize)GCHandle.FromIntPtr(self).Target!).frame();
        return true;
    }
}
