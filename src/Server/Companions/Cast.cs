using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Companions;

/// <summary>How a companion begins. From then on companions gain and lose like players.</summary>
internal sealed record Role(string Name, string Country, string Avatar, int Level, string Dice, string Board, params string[] Showcase);

internal static class Cast
{
    /// <summary>Names and faces that no bot at the tables has together.</summary>
    public static readonly IReadOnlyList<Role> Roles =
    [
        new("Zeynep", "TR", Portraits.Leyla, 14, "1", "Jade", "1", "4"),
        new("Matteo", "IT", Portraits.Marco, 6, Profile.PlainDice, "", "2"),
        new("Zola", "ZA", Portraits.Amara, 9, "2", "", "2", "6"),
        new("Henrik", "DK", Portraits.Otto, 23, "9", "Night", "9", "4", "1"),
        new("Hana", "JP", Portraits.Yuki, 18, "4", "Night", "4", "2", "6"),
        new("Karim", "TN", Portraits.Samir, 4, Profile.PlainDice, ""),
        new("Salma", "MA", Portraits.Nadia, 11, "6", "Jade", "6"),
        new("Callum", "GB", Portraits.Finn, 2, Profile.PlainDice, ""),
    ];
}
