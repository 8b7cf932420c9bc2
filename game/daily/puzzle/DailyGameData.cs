/// <summary>One game of the daily file. The members have the file's names.</summary>
/// <param name="l">Its id, a whole number.</param>
/// <param name="w">Its words, separated by commas.</param>
/// <param name="c">Its category: the clue of every word.</param>
public sealed record DailyGameData(string l, string w, string c)
{
    public int Id => ContentJson.Whole(l);
}
