using System.Collections.Immutable;

namespace Ruzizezare.Server.Users;

/// <summary>The pictures that every client can draw, by the ids of their avatars.</summary>
internal static class Portraits
{
    public const string Leyla = "faces/leyla", Marco = "faces/marco", Amara = "faces/amara", Otto = "faces/otto", Yuki = "faces/yuki",
        Samir = "faces/samir", Nadia = "faces/nadia", Finn = "faces/finn", Ines = "faces/ines", Kofi = "faces/kofi";

    public static readonly ImmutableArray<string> All = [Leyla, Marco, Amara, Otto, Yuki, Samir, Nadia, Finn, Ines, Kofi];

    /// <summary>For a player who has not chosen one yet.</summary>
    public static string For(long account) => All[(int)(account % All.Length)];
}
