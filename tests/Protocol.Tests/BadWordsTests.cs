/*
 * Holds the shipped list of bad words against sample sentences in several languages.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

public class BadWordsTests
{
    private static readonly BadWordsConfig shipped = WireCodec.Read<BadWordsConfig>(File.ReadAllBytes(Path.Combine(ShippedTables.Folder, "bad_words_config.json")));

    /// <summary>
    /// "retard" is bad in English but not in French, and "Scunthorpe" passes because a match inside
    /// a word doesn't count. The Japanese sample is found without spaces around it. "en" works like
    /// "EN".
    /// </summary>
    [Theory]
    [InlineData("je suis en retard", "FR", false)]
    [InlineData("You retard!", "en", true)]
    [InlineData("FUCK this", "FR", true)]
    [InlineData("Scunthorpe, Matsushita", "EN", false)]
    [InlineData("sen bir piçsin", "TR", false)]
    [InlineData("piç", "TR", true)]
    [InlineData("もう死ねよ", "JA", true)]
    [InlineData("বাজে মাগি", "BN", true)]
    [InlineData("", "EN", true)]
    public void OnlyWholeWordsOfTheWritersLanguageAreBad(string text, string language, bool isBad) => Assert.Equal(isBad, shipped.ContainsBadWords(text, language));
}
