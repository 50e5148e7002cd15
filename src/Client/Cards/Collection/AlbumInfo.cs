/*
 * Builds the album's four-step info sheet afresh on each call of Open, from sample cards and fixed
 * pictures, not from what the player owns. The third step alone reads the table, to put its
 * starsRequiredForWildCard into the text.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>What the album's "i" explains.</summary>
internal static class AlbumInfo
{
    public static void Open()
    {
        ModalManager.I.OpenInfoSheet(new("CARD_COLLECTION", new Sprite("cards/album") { Size = new Vector2(220, 200) },
        [
            new("CC_STEP_1", "CC_STEP_1_TEXT", Tray(new Sprite(CardPackReward.GetPicture(3)) { Size = new Vector2(66, 88) })),
            new("CC_STEP_2", "CC_STEP_2_TEXT", Tray(Card(1, 8), Card(2, 9), Card(5, 5))),
            new("CC_STEP_3", LocaleManager.I.GetLocaleString("CC_STEP_3_TEXT", ("NMBR", CardCollectionManager.Table.starsRequiredForWildCard)), Tray(new Sprite("cards/star") { Size = new Vector2(44) }, new Sprite("cards/wild") { Size = new Vector2(62, 87) })),
            new("CC_STEP_4", "CC_STEP_4_TEXT", Tray(new Sprite("gold/2") { Size = new Vector2(112, 82) })),
        ]));
    }

    /// <summary>
    /// Set and number are all the data this sample gets, so the face is told to do without a name.
    /// </summary>
    private static CardFace Card(int set, int number) => new(new CardCollectionCardData { SetNumber = set, CardNumber = number }, 48) { IsNameless = true };

    /// <summary>
    /// The row is centred, so one thing or three sit in the middle of the tray.
    /// </summary>
    private static InfoTray Tray(params Node[] things)
    {
        var row = new Row { Gap = 6, Justify = Align.Center };
        row.Children.Add(things);
        return new InfoTray { Children = { row } };
    }
}
