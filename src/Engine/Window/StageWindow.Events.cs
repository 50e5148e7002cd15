/*
 * Turns the system's events into input for the stage and into the window's own state. Run calls
 * HandleEvents on each turn of its loop, and Handle sorts what comes in; Run must have set the
 * stage before. Most events act at once, but a pointer move only waits in pointerPlace until
 * MovePointer hands it on, from Frame or just before a button event. Leave and Return keep isAway,
 * by which the stage is paused and later resumed with the time it missed. After each step of the
 * stage, Frame has the pointer's shape and the text input follow it.
 */
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Ruzizezare.Engine;

public sealed unsafe partial class StageWindow
{
    /// <summary>
    /// Milliseconds that Run waits at most while the stage is paused. An event ends the wait early,
    /// so coming back is not delayed by it.
    /// </summary>
    private const int PatienceWhileAway = 1000;
    /// <summary>
    /// Far from the view, so that a pointer leaving the window reaches the stage as an ordinary
    /// move.
    /// </summary>
    private static readonly Vector2 Outside = new(-1e6f);
    /// <summary>
    /// Kept as nint because a pointer type cannot be a type argument.
    /// </summary>
    private readonly Dictionary<PointerShape, nint> cursors = [];
    private PointerShape shape;
    /// <summary>
    /// Null while no move waits to be handed on.
    /// </summary>
    private Vector2? pointerPlace;
    private bool closed, uncovered, takesText, isAway, keepsLit, hidesPress;
    /// <summary>
    /// Set when the stage is paused, which may be later than when the window was left.
    /// </summary>
    private Instant leftAt;

    /// <summary>Answers what the system has to say, waiting for it at most this long.</summary>
    private void HandleEvents(int milliseconds)
    {
        SDL_Event e;
        if (!SDL_WaitEventTimeout(&e, milliseconds))
            return;
        // The wait has already taken the first event out of the queue, so it is handled before
        // polling for more.
        do
            Handle(&e);
        while (SDL_PollEvent(&e));
    }

    private void Handle(SDL_Event* e)
    {
        var input = stage!.Input;
        switch (e->Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                closed = true;
                break;
            case SDL_EventType.SDL_EVENT_USER:
                // ComeForward sends 1, AskForAttention 0; the flashing follows in both cases.
                if (e->user.code != 0)
                    ComeToTheFront();
                // Some systems let no program put itself in front; there the task bar at least shows which one it is.
                SDL_FlashWindow(window, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                Measure();
                RememberPlace();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOVED:
                RememberPlace();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                // Makes the next frame draw all pixels, even if nothing on the stage has changed.
                uncovered = true;
                if (DisplaySystem.TellsOnlyWhatIsSeen)
                    Return();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                Leave();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED when DisplaySystem.TellsOnlyWhatIsSeen:
                Leave();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Return();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                stage.Machine.GainFocus();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                stage.Machine.LoseFocus();
                // If the button is let go elsewhere, nobody tells.
                input.Cancel();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                pointerPlace = Outside;
                hidesPress = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_ENTER:
                // SDL has not heard that the button was let go over another window, so it takes the next press for the same one and does not tell of it.
                hidesPress = SDL_GetMouseState(null, null).HasFlag(SDL_MouseButtonFlags.SDL_BUTTON_LMASK) && !IsButtonDown;
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                pointerPlace = InView(e->motion.x, e->motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e->button.Button == SDLButton.SDL_BUTTON_LEFT:
                hidesPress = false; // a finger, say, is told of at once
                // The waiting move goes first, so that the stage has the pointer in place before
                // the press.
                MovePointer();
                input.PointerDown(InView(e->button.x, e->button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e->button.Button == SDLButton.SDL_BUTTON_LEFT:
                MovePointer();
                // In a quick click the button is up again before MovePointer can see it down. The
                // press is made up for here, so that the release has one to belong to.
                if (hidesPress)
                    FindPress();
                input.PointerUp(InView(e->button.x, e->button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.Wheel(InView(e->wheel.mouse_x, e->wheel.mouse_y), DisplaySystem.ToNotches(new Vector2(e->wheel.x, e->wheel.y)));
                break;
            // Stands before the general case, so F11 does not reach the stage.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e->key.key == SDL_Keycode.SDLK_F11:
                IsFullScreen = !IsFullScreen;
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                input.KeyDown(KeyMap.From(e->key.key), KeyMap.From(e->key.mod), e->key.repeat);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Text(e->text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                input.Composing(e->edit.GetText() ?? "", Math.Max(0, e->edit.start));
                break;
        }
    }

    private void ComeToTheFront()
    {
        if (Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            SDL_RestoreWindow(window);
        SDL_RaiseWindow(window);
    }

    private void Leave()
    {
        if (isAway)
            return;
        isAway = true;
        // Does nothing unless isAway is set already. If the stage still runs afterwards, the
        // machine is told that it goes on unseen.
        LeaveUnlessAwake();
        if (!stage!.IsPaused)
            stage.Machine.LeaveAwake(true);
    }

    /// <summary>
    /// Run calls this on every turn too, so a stage that stayed awake at first is paused once it no
    /// longer needs to.
    /// </summary>
    private void LeaveUnlessAwake()
    {
        if (!isAway || stage!.IsPaused || stage.Machine.StaysAwake)
            return;
        leftAt = Instant.Now;
        stage.Input.Cancel();
        stage.Pause();
    }

    private void Return()
    {
        if (!isAway)
            return;
        isAway = false;
        uncovered = true;
        if (!stage!.IsPaused)
        {
            stage.Machine.LeaveAwake(false);
            return;
        }
        // A stage paused for 30 seconds is resumed with those 30; the pace starts afresh so that
        // the next frame does not count them again.
        stage.Resume(Instant.Now.Since(leftAt));
        pace.Restart();
    }

    private void KeepDisplayLit(bool isWanted)
    {
        if (keepsLit == isWanted)
            return;
        keepsLit = isWanted;
        if (isWanted)
            SDL_DisableScreenSaver();
        else
            SDL_EnableScreenSaver();
    }

    /// <summary>Mice report many moves a frame; the stage needs the last one.</summary>
    private void MovePointer()
    {
        if (pointerPlace is { } place)
            stage!.Input.PointerMoved(place);
        pointerPlace = null;
        // Comes after the move, since FindPress presses at the place the input knows last.
        if (hidesPress && IsButtonDown)
            FindPress();
    }

    /// <summary>The button is down, or was, and nobody has told.</summary>
    private void FindPress()
    {
        hidesPress = false;
        stage!.Input.PointerDown(stage.Input.PointerPlace);
    }

    /// <summary>Asks the system itself.</summary>
    private static bool IsButtonDown => SDL_GetGlobalMouseState(null, null).HasFlag(SDL_MouseButtonFlags.SDL_BUTTON_LMASK);

    /// <summary>
    /// Events come in window coordinates, the view reckons in pixels: at density 2, (100, 50)
    /// becomes (200, 100) before ToView.
    /// </summary>
    private Vector2 InView(float x, float y) => view.ToView(new Vector2(x, y) * SDL_GetWindowPixelDensity(window));

    private void ShowPointerShape(PointerShape wanted)
    {
        if (shape == wanted)
            return;
        shape = wanted;
        // Each cursor is made when first wanted and kept until DropCursors.
        if (!cursors.TryGetValue(wanted, out var cursor))
            cursors[wanted] = cursor = (nint)SDL_CreateSystemCursor(wanted switch
            {
                PointerShape.Hand => SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER,
                PointerShape.Text => SDL_SystemCursor.SDL_SYSTEM_CURSOR_TEXT,
                _ => SDL_SystemCursor.SDL_SYSTEM_CURSOR_DEFAULT,
            });
        SDL_SetCursor((SDL_Cursor*)cursor);
    }

    private void DropCursors()
    {
        foreach (var cursor in cursors.Values)
            SDL_DestroyCursor((SDL_Cursor*)cursor);
    }

    /// <summary>Lets the system send typed text only while something takes it, and open its input method beside the caret.</summary>
    private void FollowCaret()
    {
        var writer = stage!.Input.Focus is { TakesText: true } focus ? focus : null;
        // The system is asked only on a change. Run and OpenAnew reset takesText, so that input is
        // started again there.
        if (takesText != (writer != null))
        {
            takesText = writer != null;
            if (takesText)
                SDL_StartTextInput(window);
            else
                SDL_StopTextInput(window);
        }
        if (writer == null)
            return;
        var density = SDL_GetWindowPixelDensity(window);
        var corner = view.ToPixel(new Vector2(writer.Caret.Left, writer.Caret.Top)) / density;
        // Back in window coordinates, with the size rounded up: a caret 1 wide at scale 1.5 and
        // density 2 gives .75, hence 1 and not 0.
        var area = new SDL_Rect
        {
            x = (int)corner.X,
            y = (int)corner.Y,
            w = (int)MathF.Ceiling(writer.Caret.Width * view.Scale / density),
            h = (int)MathF.Ceiling(writer.Caret.Height * view.Scale / density),
        };
        SDL_SetTextInputArea(window, &area, 0);
    }
}
