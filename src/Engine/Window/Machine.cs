using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>
/// What the computer offers beside picture, sound and input. This one stands in while there is no window: it answers for a plain screen
/// and only notes which page it was to open.
/// </summary>
public class Machine
{
    private static readonly string[] OpenableSchemes = [Uri.UriSchemeHttp, Uri.UriSchemeHttps, Uri.UriSchemeMailto];

    /// <summary>The language and region that its owner prefers, for instance "en-GB".</summary>
    public virtual string Language => CultureInfo.CurrentUICulture.Name;

    /// <summary>The country that its owner lives in, for instance "GB", or nothing where it knows none.</summary>
    public virtual string Country => "";

    /// <summary>Size of the whole screen in pixels.</summary>
    public virtual Vector2 ScreenPixels => new(1920, 1080);

    /// <summary>Pixels of the screen per inch, as far as the system tells.</summary>
    public virtual float ScreenDpi => 96;

    /// <summary>How many frames a second are wanted while something moves.</summary>
    public int FrameRate { get; set => field = Math.Max(1, value); } = 60;

    /// <summary>A minimised window goes on: an opponent waits for the player.</summary>
    public bool StaysAwake { get; set; }

    /// <summary>The window fills the display, without a frame.</summary>
    public virtual bool IsFullScreen { get; set; }

    /// <summary>The page or address that was last opened.</summary>
    public Uri? LastPage { get; private set; }

    /// <summary>The window came to the front.</summary>
    public event Action? FocusGained;

    /// <summary>The player's keys and clicks come here, and not to another program.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>The system was asked to open a link that belongs to the game, for instance by a web page.</summary>
    public event Action<string>? LinkOpened;

    /// <summary>The owner has opened the program with a message. Unlike a link, it is the owner's wish.</summary>
    public event Action<string>? MessageOpened;

    /// <summary>Shows a web page or begins a letter in the owner's own programs. Anything else than http, https and mailto is refused.</summary>
    public bool OpenPage(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || !OpenableSchemes.Contains(page.Scheme))
        {
            Stage.Current.Log.Write(LogLevel.Warning, $"Refused to open \"{address}\": only web pages and mail addresses are opened.");
            return false;
        }
        LastPage = page;
        return Open(page);
    }

    /// <summary>The window was minimised, or is back, while the stage goes on all the same: see <see cref="StaysAwake"/>.</summary>
    public event Action<bool>? LeftAwake;

    /// <summary>Tells the owner something while the window is away. Any thread may call it.</summary>
    /// <param name="channel">What kind of news it is. Owners can make rules for each on some desktops.</param>
    /// <param name="clicked">Runs on any thread when the owner clicks on it, before the window comes forward. Not every desktop tells of it.</param>
    public virtual void ShowNotice(string title, string text, string channel, Action? clicked = null) => Notices.Enqueue(new(title, text, channel, clicked));

    /// <summary>Takes away what the owner was told and has not answered, and is back to see.</summary>
    public virtual void CloseNotices() => Notices.Clear();

    /// <summary>What this stand-in shows.</summary>
    public ConcurrentQueue<Notice> Notices { get; } = [];

    protected virtual bool Open(Uri page) => true;

    public void FollowLink(string link) => LinkOpened?.Invoke(link);

    public void OpenMessage(string message) => MessageOpened?.Invoke(message);

    public void GainFocus()
    {
        HasFocus = true;
        FocusGained?.Invoke();
    }

    public void LoseFocus() => HasFocus = false;

    public void LeaveAwake(bool isAway) => LeftAwake?.Invoke(isAway);
}

/// <summary>A short piece of news on the owner's desktop.</summary>
public sealed record Notice(string Title, string Text, string Channel, Action? Clicked);
