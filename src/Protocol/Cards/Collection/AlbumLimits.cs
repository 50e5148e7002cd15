namespace Ruzizezare.Protocol.Cards;

public static class AlbumLimits
{
    public const int Sets = 9, CardsInSet = 9, MostCopies = 99, PackTypes = 5;

    /// <summary>The highest grade of a card.</summary>
    public const int Ace = 5;
}
