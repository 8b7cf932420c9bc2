/*
 * Measures how well swipes over the letter wheel are read, and checks single touches and the
 * moment when letters are exchanged. Show puts a word on the wheel and returns its letters in
 * spelling order; Measure has a Hand spell the words of the first levels that way and gives the
 * share read correctly. ReadHands compares this share with fixed limits, while Search prints it
 * for many sensitivities. All of them need a running level, as the wheel, touch and writer
 * controllers belong to its scene.
 */
using System.Numerics;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The letter wheel reads what the player means.</summary>
public class WheelTests
{
    private const int Levels = 100;

    [Fact]
    public void The_wheel_reads_what_a_hand_means() => FreshRun.Of(ReadHands);

    private static void ReadHands()
    {
        LevelRun.Start("English", 1);
        LevelRun.Run(2);
        // The larger the aim value, the less exact the hand and the lower the share that is
        // demanded of the wheel.
        foreach (var (aim, least) in new[] { (0.08f, 0.99f), (0.13f, 0.97f), (0.20f, 0.90f) })
        {
            var read = Measure(aim);
            Assert.True(read >= least, $"{read:P1} of the words with an aim of {aim:P0}");
        }
    }

    [Fact]
    public void A_finger_may_go_back_and_may_leave_the_wheel() => FreshRun.Of(GoBackAndLeave);

    private static void GoBackAndLeave()
    {
        LevelRun.Start("English", 4);
        LevelRun.Run(3);
        // TIGER repeats no letter, so the text that was read tells exactly which places were
        // touched.
        var letters = Show(new Word { word = "TIGER", length = 5 });
        var touch = TouchController.instance!;
        // The places go straight to the controller one after another, with no frame and no pointer
        // event between them.
        void Touch(params Vector2[] places) => Array.ForEach(places, touch.calculateTouch);

        Touch(letters[0].Place, letters[1].Place, letters[2].Place);
        Assert.Equal("TIG", Writer.instance!.word);
        // Back over the way that it came.
        Touch(letters[1].Place);
        Assert.Equal("TI", Writer.instance.word);
        Touch(letters[0].Place);
        Assert.Equal("T", Writer.instance.word);
        // Outside, nothing happens; the word goes on when it comes back.
        Touch(letters[1].Place, new(0, 900), new(900, 900), new(900, 0));
        Assert.Equal("TI", Writer.instance.word);
        Touch(letters[2].Place, letters[3].Place, letters[4].Place);
        Assert.Equal("TIGER", Writer.instance.word);
    }

    [Fact]
    public void A_swipe_begun_while_the_next_letters_come_counts_whole_or_not_at_all() => FreshRun.Of(BeginEarly);

    private static void BeginEarly()
    {
        LevelRun.Start("English", 60);
        var wrong = 0;
        LevelRun.Run(0.1f);
        // Both events count as a wrong answer. The counter must stay at 0 in all rows, so a swipe
        // that begins too early has to be dropped silently.
        WordController.instance!.onNotFound += () => wrong++;
        WordController.instance.onInvalidInput += () => wrong++;
        // Seconds from the find to the press, and those that the finger rests on its first letter.
        foreach (var (begun, rest, counts) in new[] { (1.1f, 0, false), (1.45f, 0, true), (1.3f, 0.7f, true), (1.7f, 0, true) })
        {
            Assert.True(LevelRun.Until(static () => LevelRun.MaySwipe));
            LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
            LevelRun.Run(begun);
            // The word is read after the wait, because the find has by then moved the selection on
            // to the next one.
            var word = GameController.game.currentSelectedWord!;
            var place = LevelRun.Way(word.word)[0];
            Pointer.Down(place.X, place.Y);
            // Without a rest, a press at 1.1 seconds is too early and one at 1.45 counts. The
            // press at 1.3 rests for 0.7 seconds and must count too.
            LevelRun.Run(rest);
            for (var i = 1; i < word.length; i++)
            {
                // The way is worked out again for each letter, since the letters may still be
                // moving to their places.
                place = LevelRun.Way(word.word)[i];
                Pointer.Move(place.X, place.Y);
                LevelRun.Run(0.15f);
            }
            Pointer.Up(place.X, place.Y);
            LevelRun.Run(0.1f);
            // The starting time stands on both sides only so that a failure names its row.
            Assert.Equal((begun, counts, 0), (begun, word.found, wrong));
        }
    }

    /// <summary>The share of all words of the first levels that is read as it was meant.</summary>
    private static float Measure(float aim)
    {
        // The hand is built from the same value in each call, so that different aims and
        // sensitivities start alike and can be compared.
        var hand = new Hand(new(5));
        var (right, all) = (0, 0);
        foreach (var word in Words())
        {
            if (hand.Spell(Show(word), aim) == word.word) right++;
            all++;
        }
        // Without the cast this would be a division of whole numbers, and 97 of 100 would give 0.
        return (float)right / all;
    }

    private static IEnumerable<Word> Words()
    {
        // All sections are parsed before their levels are joined into one row. The limit then
        // counts levels, not words, and may reach over several sections.
        for (var i = 0; i < Games.sections!.Count; i++) Games.ParseSectionLevels(i);
        return Games.sections.SelectMany(static section => section.sets).SelectMany(static set => set.levels).Take(Levels).SelectMany(static level => level.words);
    }

    /// <summary>Puts a word's letters on the wheel.</summary>
    private static List<Letter> Show(Word word)
    {
        var wheel = v2Gameplay.WheelController.instance!;
        wheel.ChangeContent(word);
        // The old letters leave, the new ones arrive.
        for (var i = 0; i < 6; i++) Stage.Frame(0.2f);
        // This is a copy, so removing letters below doesn't take them off the wheel.
        var left = wheel.letters.ToList();
        return [.. word.word.Select(character =>
        {
            var letter = left.Find(letter => letter.l == character.ToString())!;
            // A letter that has been used is taken out, so a word with a double letter gets two
            // different ones: in LETTER the second T can't be the first again.
            left.Remove(letter);
            return letter;
        })];
    }

    /// <summary>"dotnet run --project tests -- letter-wheel": how well other sensitivities read.</summary>
    internal static void Search()
    {
        LevelRun.Start("English", 1);
        LevelRun.Run(2);
        var touch = TouchController.instance!;
        // The loops try 4 * 4 * 3 * 2 = 96 settings, and the words are measured three times with
        // each, once per aim.
        foreach (var radius in new[] { 0.3f, 0.4f, 0.5f, 0.6f })
            foreach (var distance in new[] { 0.45f, 0.55f, 0.65f, 0.75f })
                foreach (var deviation in new[] { 0.8f, 1f, 1.2f })
                    foreach (var back in new[] { 0.6f, 0.75f })
                    {
                        touch.sensitivity = new() { radiusPercent = radius, touchDistance = distance, deviationRatio = deviation, untouchDistance = back };
                        Console.WriteLine($"{Measure(0.08f):P1} {Measure(0.13f):P1} {Measure(0.20f):P1}  radius {radius} touch {distance} deviation {deviation} untouch {back}");
                    }
    }
}
