/*
 * Celebrates a completed set or album by dropping its cards one after another onto a lit burst.
 * Initialize reads the completion data, picks the title and the cards, and has Lay place and
 * animate each. The callback in that data runs only when the modal has been hidden, from HideDone,
 * so whatever follows the celebration waits for it.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>Lays out the nine cards of a set that is complete; for a whole album, the rarest of each set.</summary>
public class CardCollectionSetCompleteModal : BaseModal
{
    private const float CardWidth = 150, Gap = 18, LaySeconds = .28f, Pause = .09f;
    private const int Columns = 3;

    private readonly Locale title = new() { Style = Styles.Display with { Size = 52, LineHeight = 60 }, Align = Align.Center, MaxLines = 2, Shrinks = true, Balances = true };
    private readonly Locale name = new() { Style = Styles.Heading, Align = Align.Center, MaxLines = 1, Shrinks = true };
    /// <summary>
    /// Three columns and three rows: 3 × 150 + 2 × 18 = 486 wide, and 3 × 210 + 2 × 18 = 666 high.
    /// </summary>
    private readonly Node cards = new() { Size = new Vector2(Columns * CardWidth + (Columns - 1) * Gap, 3 * CardWidth * CardFace.Ratio + 2 * Gap) };
    private readonly Button goOn = new("SEE_REWARD") { Name = "Go on", Height = 72, MinWidth = 280, Glows = true };
    private CompletionData? news;

    protected override void Build()
    {
        goOn.Clicked += CloseModal;
        Children.Add(container = new Column
        {
            Inset = 0,
            Gap = 14,
            Padding = (24, 40),
            Justify = Align.Center,
            Children = { title, name, new Node { Height = 8 }, cards, new Node { Height = 16 }, goOn, new HotKey(Key.Enter, Key.Space) { Buttons = { goOn } } },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        news = (CompletionData)data!;
        var (table, set) = (CardCollectionManager.Table, news.completed.Set);
        // A set number above 0 means one set; otherwise the whole album is complete and its name
        // is shown instead.
        title.SetLocaleText(set > 0 ? "SET_COMPLETE" : "ALBUM_COMPLETE");
        name.SetLocaleText(set > 0 ? table.GetCollectionSetByNo(set)?.name ?? "" : table.GetCurEventName(CardCollectionManager.Own!.EventId));
        // Clearing drops the cards of an earlier showing. The burst goes in before the new cards
        // so that it lies behind them.
        cards.Children.Clear();
        cards.Children.Add(new Sprite("burst/lit") { Size = new Vector2(1100), Anchor = new Vector2(.5f), Alpha = .8f });
        var shown = set > 0 ? table.Cards.Where(card => card.SetNumber == set) : table.Cards.GroupBy(static card => card.SetNumber).Select(one => one.MaxBy(table.GetGrade)!);
        foreach (var (i, card) in shown.Take(AlbumLimits.CardsInSet).Index())
            Lay(card, i);
        AudioManager.I.PlayEffect(AudioClipNames.ccSetCompleted);
    }

    /// <summary>However it was left, it goes on once.</summary>
    public override void HideDone()
    {
        base.HideDone();
        // The field is emptied before the callback runs, so a second call, even one made from
        // within the callback, finds nothing to invoke.
        var done = news?.done;
        news = null;
        done?.Invoke();
    }

    private void Lay(CardCollectionCardData card, int i)
    {
        // Index 4 gives column 1 and row 1, so Left is 168 and Top is 228. The card starts
        // invisible and enlarged, then shrinks into its place.
        var face = new CardFace(card, CardWidth) { Left = i % Columns * (CardWidth + Gap), Top = i / Columns * (CardWidth * CardFace.Ratio + Gap), Alpha = 0, Scale = new Vector2(1.6f) };
        cards.Children.Add(face);
        // Each card starts .09 s after the one before: the first at .35 s, the ninth at 1.07 s,
        // landing at 1.35 s.
        new Sequence().Join(face.ScaleTo(1, LaySeconds).With(Eases.InQuad)).Join(face.FadeTo(1, LaySeconds / 2)).Delay(.35f + i * Pause).For(face);
    }
}
