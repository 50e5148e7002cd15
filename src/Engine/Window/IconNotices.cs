using System.Runtime.InteropServices;

namespace Ruzizezare.Engine;

/// <summary>
/// News on Windows. There they belong to an icon beside the clock, which stands from the first until the owner is back; a click on it or on
/// the news leads to the last. The icon tells of clicks to a window, so it has one that is never seen.
/// </summary>
internal sealed unsafe partial class IconNotices : IDisposable
{
    private const uint Add = 0, Change = 1, Remove = 2; // what is to be done with the icon
    private const uint TellsOfClicks = 1, HasPicture = 2, HasName = 4, HasNews = 16; // what is said about it
    private const uint OwnPicture = 4, LargePicture = 32;
    private const uint FromIcon = 0x8000, IconClicked = 0x202, NewsClicked = 0x405;
    private const int Answers = -4, Owner = -21, SeenByNobody = -3, ProgramPicture = 32512;

    private readonly GCHandle self;
    private readonly nint window;
    private readonly Lock turn = new();
    private Action? clicked;
    private bool stands;

    /// <summary>Has to be made by the thread that hears the system's events.</summary>
    public IconNotices()
    {
        self = GCHandle.Alloc(this);
        window = CreateWindow(0, "STATIC", null, 0, 0, 0, 0, 0, SeenByNobody, 0, 0, 0);
        SetWindowValue(window, Owner, GCHandle.ToIntPtr(self));
        SetWindowValue(window, Answers, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Hear);
    }

    public void Show(string title, string text, Action whenClicked)
    {
        var icon = LoadIcon(GetProgram(0), ProgramPicture) is not 0 and var own ? own : LoadIcon(0, ProgramPicture);
        var said = Describe();
        said.Parts = TellsOfClicks | HasPicture | HasName | HasNews;
        said.Message = FromIcon;
        said.Icon = said.NewsPicture = icon;
        said.NewsKind = OwnPicture | LargePicture;
        Write("ruzizezare", said.Name, Speech.NameLength);
        Write(title, said.Title, Speech.TitleLength);
        Write(text, said.Text, Speech.TextLength);
        lock (turn)
        {
            clicked = whenClicked;
            stands = TellIcon(stands ? Change : Add, &said) || stands;
        }
    }

    public void Close()
    {
        var said = Describe();
        lock (turn)
        {
            clicked = null;
            if (stands)
                TellIcon(Remove, &said);
            stands = false;
        }
    }

    public void Dispose()
    {
        Close();
        DestroyWindow(window);
        self.Free();
    }

    private Speech Describe() => new() { Size = (uint)sizeof(Speech), Window = window };

    /// <summary>What is too long ends earlier, but never within a character.</summary>
    private static void Write(string text, char* place, int room)
    {
        var length = Math.Min(text.Length, room - 1);
        if (length < text.Length && char.IsHighSurrogate(text[length - 1]))
            length--;
        text.AsSpan(0, length).CopyTo(new Span<char>(place, room));
    }

    [UnmanagedCallersOnly]
    private static nint Hear(nint window, uint message, nint first, nint second)
    {
        if (message != FromIcon)
            return AnswerAsUsual(window, message, first, second);
        if ((uint)second is IconClicked or NewsClicked && GCHandle.FromIntPtr(GetWindowValue(window, Owner)).Target is IconNotices notices)
            notices.clicked?.Invoke();
        return 0;
    }

    [LibraryImport("shell32", EntryPoint = "Shell_NotifyIconW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool TellIcon(uint what, Speech* said);

    [LibraryImport("user32", EntryPoint = "CreateWindowExW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial nint CreateWindow(uint extra, string kind, string? title, uint style, int x, int y, int width, int height, nint parent, nint menu, nint program, nint data);

    [LibraryImport("user32", EntryPoint = "DestroyWindow")]
    private static partial int DestroyWindow(nint window);

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowValue(nint window, int which, nint value);

    [LibraryImport("user32", EntryPoint = "GetWindowLongPtrW")]
    private static partial nint GetWindowValue(nint window, int which);

    [LibraryImport("user32", EntryPoint = "DefWindowProcW")]
    private static partial nint AnswerAsUsual(nint window, uint message, nint first, nint second);

    [LibraryImport("user32", EntryPoint = "LoadIconW")]
    private static partial nint LoadIcon(nint program, nint name);

    [LibraryImport("kernel32", EntryPoint = "GetModuleHandleW")]
    private static partial nint GetProgram(nint name);

    /// <summary>What the system is told about an icon, in its order.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct Speech
    {
        public const int NameLength = 128, TextLength = 256, TitleLength = 64;

        public uint Size;
        public nint Window;
        public uint Number, Parts, Message;
        public nint Icon;
        public fixed char Name[NameLength];
        public uint State, StateParts;
        public fixed char Text[TextLength];
        public uint Version;
        public fixed char Title[TitleLength];
        public uint NewsKind;
        public Guid Id;
        public nint NewsPicture;
    }
}
