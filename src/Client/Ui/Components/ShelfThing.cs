using System.Numerics;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>
/// A thing on a <see cref="ShelfBoard"/>: its picture, a word or a time on the board below it, and a badge for what waits. The whole place takes
/// the click. On a narrower place the thing is smaller, its words are not.
/// <code>new ShelfThing("lobby/season") { Title = "SEASON_PASS", Count = 2, Words = static () => "Season pass: 940 / 1,000" }</code>
/// </summary>
public partial class ShelfThing : Pressable
{
    /// <summary>The usual place. Things stand on a line <see cref="Foot"/> below its top.</summary>
    public const float PlaceWidth = 84, PlaceHeight = 106, Foot = 72;

    /// <summary>Each hands on half of what is left.</summary>
    private const int Pushes = 32;

    private const float Lift = 3, LiftSeconds = .12f, PressedScale = .96f, MostWordsOver = 12, BetweenWords = 9;

    public ShelfThing(string? picture = null)
    {
        Picture = picture;
        // A player who has opened it knows what it is.
        Clicked += () => CancelCalls(nameof(ShowTip));
    }

    /// <summary>Other words stand on the board now, longer or shorter ones: the shelf has to <see cref="Write"/> them anew.</summary>
    public event Action? Recaptioned;

    /// <summary>The name of a picture that has the box of all things: 84 x 76, its foot at 72.</summary>
    public string? Picture { get => picture.PictureName; set => picture.PictureName = value; }

    /// <summary>The key of its name, or the name itself. It stands on the board as long as nothing else does.</summary>
    public string Title
    {
        get => title.LocaleTag;
        set
        {
            title.SetLocaleText(value);
            ShowCaption();
        }
    }

    /// <summary>What a game has brought, as "+15" or "2/3", in place of the name.</summary>
    public string Gain
    {
        get => gain.Text;
        set
        {
            gain.Text = value;
            ShowCaption();
        }
    }

    /// <summary>Seconds that are left, in place of the name; 0 for none.</summary>
    public double TimeLeft
    {
        get => time.isRunning ? time.TimeLeft : 0;
        set
        {
            time.StartTimer(value);
            ShowCaption();
        }
    }

    /// <summary>When the time has run out.</summary>
    public Action? TimeUp { set => time.TimeUp = value; }

    /// <summary>Seconds that are left, in a line of their own below the name.</summary>
    public double TimeBelow { set => timeBelow.StartTimer(value); }

    /// <summary>The level that opens it: it stands there paler, under a lock.</summary>
    public int? OpensAtLevel
    {
        get;
        set
        {
            field = value;
            picture.Dim = padlock.Active = value != null;
            level.SetLocaleText("LEVEL_NUM", ("NMBR", value ?? 0));
            ShowCaption();
        }
    }

    /// <summary>It is over, or rests; the player may still ask about it.</summary>
    public bool IsOver { set => picture.Tint = value ? shade : SkiaSharp.SKColors.White; }

    /// <summary>How many things wait in it; 0 for none.</summary>
    public int Count
    {
        get;
        set
        {
            field = value;
            badge.Initialize(value);
            glow.Active = value > 0;
        }
    }

    /// <summary>The badge hops until the player looks.</summary>
    public bool Hops { set => badge.StartJumpNotif(value); }

    /// <summary>What an ivory tip says while the mouse is over it. Empty for no tip.</summary>
    public Func<string>? Words { get; set; }

    /// <summary>
    /// Writes all words of a shelf in one size: this one, or one less as soon as one of them needs it. What is still too long for its place is
    /// shrunk alone. Words that would run into each other then give way, one as far as the other, and none far from its thing.
    /// </summary>
    /// <param name="shelf">From its start to its end.</param>
    /// <param name="gap">Between two things.</param>
    public static void Write(IReadOnlyList<ShelfThing> shelf, float size = 16, float gap = 0)
    {
        foreach (var thing in shelf)
            thing.SetLetters(size);
        if (shelf.Any(static thing => thing.WordsLength > thing.Width + MostWordsOver))
            foreach (var thing in shelf)
                thing.SetLetters(size - 1);
        for (var i = 0; i < shelf.Count; i++)
            shelf[i].MakeRoom(gap - BetweenWords, i > 0 ? shelf[i - 1].WordsLength : 0, i < shelf.Count - 1 ? shelf[i + 1].WordsLength : 0);
        var lengths = shelf.Select(static thing => thing.ShownLength).ToArray();
        var aside = new float[shelf.Count];
        for (var push = 0; push < Pushes; push++)
            for (var i = 1; i < shelf.Count; i++)
                if ((lengths[i - 1] + lengths[i]) / 2 + BetweenWords - gap - shelf[i].Width + aside[i - 1] - aside[i] is > 0 and var overlap)
                    (aside[i - 1], aside[i]) = (Limit(i - 1, aside[i - 1] - overlap / 2), Limit(i, aside[i] + overlap / 2));
        foreach (var (i, thing) in shelf.Index())
            thing.PlaceWords(aside[i]);

        float Limit(int i, float way)
        {
            var most = Math.Max(0, (shelf[i].Width - lengths[i]) / 2 + MostWordsOver);
            return Math.Clamp(way, -most, most);
        }
    }

    public void ShowTip()
    {
        // Its page may have closed since the mouse came.
        if (!IsActive || Words?.Invoke() is not { Length: > 0 } text)
            return;
        tip ??= MakeTip();
        var words = tip.Find<Label>()!;
        words.Text = text;
        // It is wider than the thing that it belongs to.
        words.Width = Math.Min(words.Measure(TipRoom).X, TipRoom);
        tip.Active = true;
        tip.PointAt(thing);
    }

    public void HideTip() => tip?.Active = false;

    protected override void Refresh()
    {
        Scale = new Vector2(IsPressed ? PressedScale : 1);
        thing.ShiftTo(new Vector2(0, IsHovered && !IsPressed ? Lift : 0), LiftSeconds);
        CancelCalls(nameof(ShowTip));
        if (IsHovered && !IsPressed)
            After(SecondsUntilTip, ShowTip, nameof(ShowTip));
        else
            HideTip();
    }

    protected override void OnResize() => Arrange();
}
