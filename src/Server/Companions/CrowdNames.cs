/*
 * Supplies the name, country and avatar from which Crowd.Make builds invented players for the
 * leaderboards. For the worldwide crowd it picks an entry from the whole table, and the entry's
 * country becomes the player's own. For the crowd of one country, CrowdHomes first narrows the
 * table to entries from that country or its neighbours, and Make then puts the home country in
 * place of the entry's. Make picks by position and stores nothing, so the order and number of
 * entries decide who stands behind each number and game code: inserting, removing or moving one
 * gives existing players other names, countries and faces.
 */
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Companions;

/// <summary>
/// Make takes entry place * 47 % length. With 170 entries, which share no factor with 47, the first
/// 170 places meet each name once: place 0 gives Leyla, 1 gives index 47, Rui, and 4 gives 188 %
/// 170 = 18, Greta. A length divisible by 47 would give everybody the first name. From place 170
/// names return, with an initial if they have at most seven letters, so Valentina comes back
/// unchanged. Country codes must match those in CrowdHomes, and each group there needs at least one
/// entry here: ID alone serves MY and SG, and an empty group would make the remainder divide by
/// zero.
/// </summary>
internal static class CrowdNames
{
    /// <summary>Names with their countries. Some have a drawn face; the others show their first letter.</summary>
    public static readonly (string Name, string Country, string Avatar)[] All =
    [
        ("Leyla", "TR", Portraits.Leyla), ("Zeki", "TR", ""), ("Elif", "TR", Portraits.Leyla), ("Kerem", "TR", Portraits.Marco), ("Defne", "TR", ""), ("Baris", "TR", Portraits.Marco), ("Selin", "TR", Portraits.Leyla), ("Emre", "TR", ""),
        ("Marco", "IT", Portraits.Marco), ("Rosa", "IT", ""), ("Chiara", "IT", Portraits.Ines), ("Luca", "IT", Portraits.Marco), ("Giulia", "IT", Portraits.Leyla), ("Paolo", "IT", Portraits.Otto), ("Elena", "IT", Portraits.Ines), ("Dario", "IT", Portraits.Marco),
        ("Otto", "DE", Portraits.Otto), ("Jonas", "DE", ""), ("Greta", "DE", Portraits.Ines), ("Lena", "DE", Portraits.Ines), ("Felix", "DE", Portraits.Finn), ("Klara", "DE", ""), ("Moritz", "DE", Portraits.Finn), ("Heike", "DE", ""),
        ("Chloe", "FR", Portraits.Leyla), ("Luc", "FR", ""), ("Margaux", "FR", ""), ("Antoine", "FR", ""), ("Sylvie", "FR", Portraits.Ines), ("Bastien", "FR", Portraits.Otto), ("Amelie", "FR", Portraits.Ines), ("Yann", "FR", ""),
        ("Pieter", "NL", Portraits.Finn), ("Fleur", "NL", ""), ("Daan", "NL", Portraits.Finn), ("Saskia", "NL", ""), ("Bram", "NL", Portraits.Otto), ("Jip", "NL", ""),
        ("Lucia", "ES", Portraits.Ines), ("Diego", "ES", Portraits.Marco), ("Carmen", "ES", Portraits.Leyla), ("Iker", "ES", Portraits.Marco), ("Marta", "ES", Portraits.Leyla), ("Pablo", "ES", Portraits.Marco),
        ("Ines", "PT", Portraits.Ines), ("Tiago", "PT", ""), ("Beatriz", "PT", Portraits.Ines), ("Rui", "PT", Portraits.Marco),
        ("Rafael", "BR", Portraits.Samir), ("Camila", "BR", Portraits.Leyla), ("Thiago", "BR", Portraits.Marco), ("Bruna", "BR", ""), ("Caio", "BR", ""), ("Larissa", "BR", Portraits.Amara), ("Otavio", "BR", ""),
        ("Putri", "ID", Portraits.Nadia), ("Bayu", "ID", ""), ("Dewi", "ID", Portraits.Nadia), ("Rizky", "ID", Portraits.Samir), ("Sari", "ID", ""), ("Agus", "ID", ""), ("Wulan", "ID", Portraits.Nadia), ("Dimas", "ID", ""), ("Intan", "ID", ""),
        ("Farhan", "BD", Portraits.Samir), ("Nusrat", "BD", Portraits.Nadia), ("Tanvir", "BD", Portraits.Samir), ("Mitu", "BD", Portraits.Nadia),
        ("Parisa", "IR", Portraits.Nadia), ("Arash", "IR", Portraits.Samir), ("Shirin", "IR", Portraits.Leyla), ("Navid", "IR", Portraits.Samir),
        ("Mirela", "RO", Portraits.Leyla), ("Andrei", "RO", Portraits.Marco), ("Ioana", "RO", Portraits.Leyla), ("Radu", "RO", ""),
        ("Misha", "RU", ""), ("Vera", "RU", Portraits.Ines), ("Oleg", "RU", Portraits.Otto), ("Polina", "RU", Portraits.Ines), ("Timur", "RU", ""),
        ("Noa", "IL", Portraits.Leyla), ("Eitan", "IL", ""), ("Tamar", "IL", Portraits.Leyla), ("Yoav", "IL", Portraits.Marco), ("Shira", "IL", ""), ("Amit", "IL", ""), ("Yael", "IL", Portraits.Ines), ("Ido", "IL", ""),
        ("Yuki", "JP", Portraits.Yuki), ("Haruto", "JP", ""), ("Aoi", "JP", Portraits.Yuki), ("Ren", "JP", ""), ("Sakura", "JP", Portraits.Yuki),
        ("Aysel", "AZ", Portraits.Leyla), ("Rashad", "AZ", Portraits.Samir), ("Gunel", "AZ", ""),
        ("Nikos", "GR", Portraits.Marco), ("Eleni", "GR", Portraits.Leyla), ("Petros", "GR", Portraits.Marco), ("Danae", "GR", Portraits.Leyla),
        ("Samir", "EG", Portraits.Samir), ("Mona", "EG", Portraits.Nadia), ("Tarek", "EG", Portraits.Otto), ("Dina", "EG", ""), ("Hany", "EG", ""), ("Farida", "EG", Portraits.Leyla),
        ("Nadia", "MA", Portraits.Nadia), ("Youssef", "MA", Portraits.Samir), ("Imane", "MA", Portraits.Nadia),
        ("Ayesha", "PK", Portraits.Nadia), ("Bilal", "PK", Portraits.Samir), ("Hina", "PK", Portraits.Nadia),
        ("Kofi", "GH", Portraits.Kofi), ("Abena", "GH", Portraits.Amara), ("Kwame", "GH", Portraits.Kofi),
        ("Amara", "NG", Portraits.Amara), ("Emeka", "NG", Portraits.Kofi), ("Ngozi", "NG", Portraits.Amara),
        ("Thandi", "ZA", Portraits.Amara), ("Sipho", "ZA", Portraits.Kofi), ("Anke", "ZA", ""),
        ("Wanjiru", "KE", Portraits.Amara), ("Otieno", "KE", Portraits.Kofi),
        ("Tomasz", "PL", Portraits.Otto), ("Zofia", "PL", Portraits.Ines), ("Kacper", "PL", Portraits.Finn),
        ("Lars", "SE", Portraits.Finn), ("Astrid", "SE", Portraits.Ines), ("Nils", "SE", Portraits.Finn),
        ("Aino", "FI", ""), ("Eero", "FI", Portraits.Otto),
        ("Sigrid", "NO", ""), ("Henrik", "NO", Portraits.Finn),
        ("Freja", "DK", Portraits.Ines), ("Mikkel", "DK", Portraits.Finn),
        ("Finn", "IE", Portraits.Finn), ("Aoife", "IE", ""),
        ("Harriet", "GB", Portraits.Ines), ("Callum", "GB", Portraits.Finn), ("Poppy", "GB", ""), ("Alfie", "GB", Portraits.Finn),
        ("Madison", "US", Portraits.Amara), ("Tyler", "US", Portraits.Finn), ("Grace", "US", ""), ("Wyatt", "US", ""), ("Hazel", "US", ""),
        ("Noelle", "CA", ""), ("Graham", "CA", Portraits.Otto),
        ("Ximena", "MX", ""), ("Mateo", "MX", Portraits.Marco), ("Lupita", "MX", ""),
        ("Bruno", "AR", ""), ("Valentina", "AR", Portraits.Leyla),
        ("Maya", "IN", ""), ("Arjun", "IN", Portraits.Samir), ("Priya", "IN", ""), ("Rohan", "IN", Portraits.Samir),
        ("Ada", "HU", Portraits.Ines), ("Bence", "HU", Portraits.Marco),
        ("Jitka", "CZ", ""), ("Vojtech", "CZ", Portraits.Otto),
        ("Viktor", "BG", Portraits.Marco), ("Desi", "BG", Portraits.Leyla),
        ("Matilda", "AU", Portraits.Ines), ("Lachlan", "AU", Portraits.Finn),
        ("Minji", "KR", Portraits.Yuki), ("Jihoon", "KR", ""), ("Sora", "KR", Portraits.Yuki), ("Doyun", "KR", ""),
    ];
}
