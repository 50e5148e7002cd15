/*
 * Holds a fixed table of first names, each with a two-letter country code and a portrait or an
 * empty string, and has no logic of its own. The rows of a country stand together, and no name
 * occurs twice, so a name alone is enough to find its row. The array is built once and shared by
 * all who read it. Countries have unequal shares: TR has eight rows and FI two, so a row drawn
 * evenly at random would come from TR four times as often as from FI.
 */
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Leagues;

/// <summary>
/// Only the reference is readonly: a row that is assigned through All changes for everyone, while a
/// row read into a variable is a copy, since tuples are values. A portrait does not tell one name
/// from another, for several share it: Yuki, Aoi and Minji all have Portraits.Yuki. Each of the ten
/// portraits used here also belongs to the name that it is called after, as with Kofi. A row put in
/// between moves all rows after it to a new index, which matters to any code that picks or keeps
/// one by its position.
/// </summary>
internal static class CrowdNames
{
    /// <summary>Names with their countries. Some have a drawn face; the others show their first letter.</summary>
    public static readonly (string Name, string Country, string Avatar)[] All =
    [
        ("Leyla", "TR", Portraits.Leyla), ("Zeki", "TR", ""), ("Elif", "TR", ""), ("Kerem", "TR", ""), ("Defne", "TR", ""), ("Baris", "TR", Portraits.Marco), ("Selin", "TR", ""), ("Emre", "TR", ""),
        ("Marco", "IT", Portraits.Marco), ("Rosa", "IT", ""), ("Chiara", "IT", ""), ("Luca", "IT", ""), ("Giulia", "IT", Portraits.Leyla), ("Paolo", "IT", Portraits.Otto), ("Elena", "IT", ""), ("Dario", "IT", ""),
        ("Otto", "DE", Portraits.Otto), ("Jonas", "DE", ""), ("Greta", "DE", ""), ("Lena", "DE", Portraits.Ines), ("Felix", "DE", ""), ("Klara", "DE", ""), ("Moritz", "DE", Portraits.Finn), ("Heike", "DE", ""),
        ("Chloe", "FR", Portraits.Leyla), ("Luc", "FR", ""), ("Margaux", "FR", ""), ("Antoine", "FR", ""), ("Sylvie", "FR", Portraits.Ines), ("Bastien", "FR", ""), ("Amelie", "FR", ""), ("Yann", "FR", ""),
        ("Pieter", "NL", ""), ("Fleur", "NL", ""), ("Daan", "NL", Portraits.Finn), ("Saskia", "NL", ""), ("Bram", "NL", ""), ("Jip", "NL", ""),
        ("Lucia", "ES", Portraits.Ines), ("Diego", "ES", Portraits.Marco), ("Carmen", "ES", ""), ("Iker", "ES", ""), ("Marta", "ES", ""), ("Pablo", "ES", ""),
        ("Ines", "PT", Portraits.Ines), ("Tiago", "PT", ""), ("Beatriz", "PT", ""), ("Rui", "PT", Portraits.Marco),
        ("Rafael", "BR", Portraits.Samir), ("Camila", "BR", ""), ("Thiago", "BR", ""), ("Bruna", "BR", ""), ("Caio", "BR", ""), ("Larissa", "BR", Portraits.Amara), ("Otavio", "BR", ""),
        ("Putri", "ID", ""), ("Bayu", "ID", ""), ("Dewi", "ID", ""), ("Rizky", "ID", ""), ("Sari", "ID", ""),
        ("Farhan", "BD", Portraits.Samir), ("Nusrat", "BD", Portraits.Nadia), ("Tanvir", "BD", ""), ("Mitu", "BD", ""),
        ("Parisa", "IR", Portraits.Nadia), ("Arash", "IR", ""), ("Shirin", "IR", ""), ("Navid", "IR", ""),
        ("Mirela", "RO", Portraits.Leyla), ("Andrei", "RO", ""), ("Ioana", "RO", ""), ("Radu", "RO", ""),
        ("Misha", "RU", ""), ("Vera", "RU", ""), ("Oleg", "RU", Portraits.Otto), ("Polina", "RU", ""), ("Timur", "RU", ""),
        ("Noa", "IL", ""), ("Eitan", "IL", ""), ("Tamar", "IL", ""), ("Yoav", "IL", ""),
        ("Yuki", "JP", Portraits.Yuki), ("Haruto", "JP", ""), ("Aoi", "JP", Portraits.Yuki), ("Ren", "JP", ""), ("Sakura", "JP", ""),
        ("Aysel", "AZ", ""), ("Rashad", "AZ", ""), ("Gunel", "AZ", ""),
        ("Nikos", "GR", Portraits.Marco), ("Eleni", "GR", ""), ("Petros", "GR", ""), ("Danae", "GR", ""),
        ("Samir", "EG", Portraits.Samir), ("Mona", "EG", Portraits.Nadia), ("Tarek", "EG", ""), ("Dina", "EG", ""),
        ("Nadia", "MA", Portraits.Nadia), ("Youssef", "MA", ""), ("Imane", "MA", ""),
        ("Ayesha", "PK", Portraits.Nadia), ("Bilal", "PK", ""), ("Hina", "PK", ""),
        ("Kofi", "GH", Portraits.Kofi), ("Abena", "GH", Portraits.Amara), ("Kwame", "GH", Portraits.Kofi),
        ("Amara", "NG", Portraits.Amara), ("Emeka", "NG", Portraits.Kofi), ("Ngozi", "NG", ""),
        ("Thandi", "ZA", Portraits.Amara), ("Sipho", "ZA", Portraits.Kofi), ("Anke", "ZA", ""),
        ("Wanjiru", "KE", ""), ("Otieno", "KE", Portraits.Kofi),
        ("Tomasz", "PL", Portraits.Otto), ("Zofia", "PL", ""), ("Kacper", "PL", ""),
        ("Lars", "SE", Portraits.Finn), ("Astrid", "SE", ""), ("Nils", "SE", ""),
        ("Aino", "FI", ""), ("Eero", "FI", ""),
        ("Sigrid", "NO", ""), ("Henrik", "NO", Portraits.Finn),
        ("Freja", "DK", ""), ("Mikkel", "DK", ""),
        ("Finn", "IE", Portraits.Finn), ("Aoife", "IE", ""),
        ("Harriet", "GB", ""), ("Callum", "GB", Portraits.Finn), ("Poppy", "GB", ""), ("Alfie", "GB", ""),
        ("Madison", "US", ""), ("Tyler", "US", ""), ("Grace", "US", ""), ("Wyatt", "US", ""), ("Hazel", "US", ""),
        ("Noelle", "CA", ""), ("Graham", "CA", ""),
        ("Ximena", "MX", ""), ("Mateo", "MX", Portraits.Marco), ("Lupita", "MX", ""),
        ("Bruno", "AR", ""), ("Valentina", "AR", ""),
        ("Maya", "IN", ""), ("Arjun", "IN", Portraits.Samir), ("Priya", "IN", ""), ("Rohan", "IN", ""),
        ("Ada", "HU", ""), ("Bence", "HU", ""),
        ("Jitka", "CZ", ""), ("Vojtech", "CZ", ""),
        ("Viktor", "BG", Portraits.Marco), ("Desi", "BG", ""),
        ("Matilda", "AU", ""), ("Lachlan", "AU", Portraits.Finn),
        ("Minji", "KR", Portraits.Yuki), ("Jihoon", "KR", ""),
    ];
}
