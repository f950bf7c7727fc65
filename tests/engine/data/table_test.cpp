#include "engine/base/dates.h"
#include "engine/base/describe.h"
#include "engine/base/log.h"
#include "engine/data/table.h"

#include <gtest/gtest.h>

ENUM(TestCoin, None = 0, Gold = 1, Silver = 2)

struct WalletRow : DatabaseModel {
    TestCoin Coin = TestCoin::None;
    Tracked<int> Amount{this, 10};
    void Describe(auto& field) {
        DatabaseModel::Describe(field);
        field("Coin", Coin, Unique);
        field("Amount", Amount);
    }
};
DESCRIBED(WalletRow)

struct DiaryRow : DatabaseModel {
    std::string Text;
    bool IsRead = true;
    int64_t Far = 0;
    float Share = 0.5f;
    double Price = 0;
    std::optional<std::string> Note;
    DateTime Date;
    std::vector<int> Ignored;
    void Describe(auto& field) {
        field("Text", Text);
        field("IsRead", IsRead);
        field("Far", Far);
        field("Share", Share);
        field("Price", Price);
        field("Note", Note);
        field("Date", Date);
        field("Ignored", Ignored, NotStored);
        DatabaseModel::Describe(field);
    }
};
DESCRIBED(DiaryRow)

struct HintRow : DatabaseModel {
    std::optional<int> Level;
    void Describe(auto& field) {
        DatabaseModel::Describe(field);
        field("Level", Level);
    }
};
DESCRIBED(HintRow)

namespace {

struct Tables : testing::Test {
    Database File{":memory:"};
    Table<WalletRow> Wallet{File};
    Table<DiaryRow> Diary{File};

    Tables() {
        Wallet.Create();
        Diary.Create();
    }
    WalletRow& AddCoin(TestCoin coin, int amount) {
        auto row = std::make_unique<WalletRow>();
        row->Coin = coin;
        row->Amount = amount;
        Wallet.Insert(*row);
        return *_rows.emplace_back(std::move(row));
    }

private:
    std::vector<std::unique_ptr<WalletRow>> _rows;
};

} // namespace

TEST_F(Tables, HaveTheLayoutOfTheirClass) {
    auto layoutOf = [&](const char* name) {
        return File.ExecuteAll(std::string("SELECT sql FROM sqlite_master WHERE name = '") + name + "'").at(0);
    };
    EXPECT_EQ(layoutOf("DiaryRow"), "CREATE TABLE \"DiaryRow\" (\"Text\" varchar, \"IsRead\" integer, \"Far\" bigint, "
                                    "\"Share\" float, \"Price\" float, \"Note\" varchar, \"Date\" datetime, "
                                    "\"Id\" integer primary key autoincrement not null)");
    EXPECT_EQ(layoutOf("WalletRow_Coin"), "CREATE UNIQUE INDEX \"WalletRow_Coin\" ON \"WalletRow\" (\"Coin\")");
    EXPECT_EQ(Wallet.Columns(), (std::vector<std::string>{"Id", "Coin", "Amount"}));
    File.Execute("DROP TABLE WalletRow");
    EXPECT_TRUE(Wallet.Columns().empty());
}

TEST_F(Tables, StoreEveryKindOfColumn) {
    DiaryRow row;
    row.Text = "x'); DROP TABLE DiaryRow; -- \"сыр\"";
    row.IsRead = false;
    row.Far = int64_t(1) << 40;
    row.Share = 0.1f;
    row.Price = 4.99;
    row.Ignored = {1};
    EXPECT_EQ(Diary.Insert(row), 1);
    std::unique_ptr<DiaryRow> back = Diary.Rows().First();
    EXPECT_EQ(back->Text, row.Text);
    EXPECT_EQ(back->IsRead, false);
    EXPECT_EQ(back->Far, row.Far);
    EXPECT_EQ(back->Share, 0.1f);
    EXPECT_EQ(back->Price, 4.99);
    EXPECT_TRUE(back->Date.IsNone());
    EXPECT_FALSE(back->Note);
    EXPECT_TRUE(back->Ignored.empty());

    back->Note = "";
    EXPECT_EQ(Diary.InsertOrReplace(*back), 1);
    EXPECT_EQ(Diary.Rows().First()->Note, "");
}

TEST_F(Tables, StoreDatesAsText) {
    auto stored = [&] { return File.ExecuteAll("SELECT Date FROM DiaryRow").at(0); };
    auto read = [&](const char* text) {
        File.Execute("UPDATE DiaryRow SET Date = ?", {text});
        return Diary.Rows().First()->Date;
    };
    DiaryRow row;
    Diary.Insert(row);
    EXPECT_EQ(stored(), "0001-01-01 00:00:00");
    row.Date = DateTime(2024, 3, 1, 18, 5, 9);
    Diary.InsertOrReplace(row);
    EXPECT_EQ(stored(), "2024-03-01 18:05:09");
    EXPECT_EQ(Diary.Where(Column("Date") > DateTime(2024, 3, 1)).First()->Date, row.Date);
    EXPECT_EQ(read("2024-03-01T18:05:09.000"), row.Date);
    EXPECT_TRUE(read("yesterday").IsNone());
    EXPECT_TRUE(read("0001-01-01 00:00:00").IsNone());
}

TEST_F(Tables, KnowWhetherRowsWereChanged) {
    WalletRow row;
    EXPECT_TRUE(row.IsModified);
    EXPECT_EQ(Wallet.Insert(row), 1);
    EXPECT_EQ(row.Id, 1);
    EXPECT_FALSE(row.IsModified);

    std::unique_ptr<WalletRow> stored = Wallet.Rows().First();
    EXPECT_FALSE(stored->IsModified);
    stored->Coin = TestCoin::Gold;
    stored->Amount = 10;
    EXPECT_FALSE(stored->IsModified);
    stored->Amount += 5;
    EXPECT_TRUE(stored->IsModified);
    Wallet.InsertOrReplace(*stored);
    EXPECT_FALSE(stored->IsModified);
    EXPECT_EQ(Wallet.Rows().First()->Amount, 15);
}

TEST_F(Tables, ReplaceRowsThatCollide) {
    AddCoin(TestCoin::Gold, 1);
    WalletRow gold;
    gold.Id = 8;
    gold.Coin = TestCoin::Gold;
    EXPECT_THROW(Wallet.Insert(gold), DatabaseError);
    EXPECT_TRUE(gold.IsModified);
    Wallet.InsertOrReplace(gold);
    EXPECT_EQ(Wallet.Rows().Count(), 1);
    EXPECT_EQ(Wallet.Rows().First()->Id, 8);

    Wallet.DeleteAll();
    for (TestCoin coin : {TestCoin::Gold, TestCoin::Silver}) {
        WalletRow unsaved;
        unsaved.Coin = coin;
        Wallet.InsertOrReplace(unsaved);
    }
    ASSERT_EQ(Wallet.Rows().Count(), 1); // both under Id 0
    EXPECT_EQ(Wallet.Rows().First()->Coin, TestCoin::Silver);
}

TEST_F(Tables, AnswerQueries) {
    for (int i = 1; i <= 6; i++) AddCoin(TestCoin(i), i % 3);
    auto ids = [](const Query<WalletRow>& query) {
        std::string text;
        for (const auto& row : query.All()) text += std::to_string(row->Id);
        return text;
    };
    EXPECT_EQ(ids(Wallet.Rows()), "123456");
    EXPECT_EQ(ids(Wallet.Where(Column("Coin") == TestCoin::Silver)), "2");
    EXPECT_EQ(ids(Wallet.Where(Column("Amount") != 0 && Column("Id") > 2)), "45");
    EXPECT_EQ(ids(Wallet.Where(Column("Id") < 3 || Column("Id") == 6).Where(Column("Amount") == 0)), "6");
    EXPECT_EQ(ids(Wallet.Where((Column("Id") & 4) == 4)), "456");
    EXPECT_EQ(ids(Wallet.Rows().OrderBy("Amount").OrderByDescending("Id").Take(3)), "634");
    EXPECT_EQ(Wallet.Rows().Take(4).Count(), 4);
    EXPECT_EQ(Wallet.Where(Column("Amount") > 1).Count(), 2);
    EXPECT_FALSE(Wallet.Where(Column("Id") == 9).First());
    EXPECT_THROW(Wallet.Where(Column("Ammount") == 1), std::logic_error);

    EXPECT_EQ(Wallet.Delete(*Wallet.Rows().First()), 1);
    EXPECT_EQ(Wallet.DeleteAll(), 5);
}

TEST_F(Tables, ReadWhatOtherReleasesWrote) {
    Log::SetEcho(false);
    File.ExecuteAll("DROP TABLE DiaryRow; CREATE TABLE DiaryRow (Id integer, Unknown, Share, Far, IsRead);"
                    "INSERT INTO DiaryRow VALUES (3, 1, NULL, 'far away', 1.0);");
    std::unique_ptr<DiaryRow> row = Diary.Rows().First();
    EXPECT_EQ(row->Id, 3);
    EXPECT_EQ(row->Share, 0);
    EXPECT_EQ(row->Far, 0);
    EXPECT_TRUE(row->IsRead);
    EXPECT_EQ(row->Text, "");
    EXPECT_THROW(Diary.Insert(*row), DatabaseError); // an existing table is never altered
    EXPECT_THROW(Diary.Where(Column("Price") > 1).All(), DatabaseError);
    EXPECT_THROW(Diary.Rows().OrderBy("Price").All(), DatabaseError);

    File.ExecuteAll("CREATE TABLE HintRow (Id, Level); INSERT INTO HintRow VALUES (1, 'far away')");
    EXPECT_FALSE(Table<HintRow>(File).Rows().First()->Level);
    Log::SetEcho(true);
}

TEST_F(Tables, SaveTogetherOrNotAtAll) {
    WalletRow& gold = AddCoin(TestCoin::Gold, 1);
    WalletRow silver;
    silver.Coin = TestCoin::Silver;
    gold.Amount = 2;
    EXPECT_THROW(File.InTransaction([&] {
        Wallet.InsertOrReplace(gold);
        Wallet.Insert(silver);
        throw std::runtime_error("the reward could not be given");
    }),
                 std::runtime_error);
    EXPECT_EQ(Wallet.Rows().Count(), 1);
    EXPECT_EQ(Wallet.Rows().First()->Amount, 1);
    EXPECT_TRUE(gold.IsModified); // the next save stores them
    EXPECT_EQ(silver.Id, 0);

    File.InTransaction([&] {
        Wallet.InsertOrReplace(gold);
        EXPECT_ANY_THROW(File.InTransaction([&] {
            Wallet.Insert(silver);
            throw std::runtime_error("only the inner part is undone");
        }));
    });
    EXPECT_EQ(Wallet.Rows().Count(), 1);
    EXPECT_EQ(Wallet.Rows().First()->Amount, 2);
    EXPECT_FALSE(gold.IsModified);
    EXPECT_EQ(silver.Id, 0);
}

TEST_F(Tables, CountRowsWithoutTrackedColumnsAsModifiedAgain) {
    DiaryRow row;
    Diary.Insert(row);
    row.Text = "new";
    EXPECT_ANY_THROW(File.InTransaction([&] {
        Diary.InsertOrReplace(row);
        throw std::runtime_error("undone");
    }));
    EXPECT_TRUE(row.IsModified); // or "new" would never be stored
}

TEST_F(Tables, SaveNothingMoreInATransactionThatIsOver) {
    WalletRow& gold = AddCoin(TestCoin::Gold, 1);
    DiaryRow large;
    large.Text = std::string(100'000, 'x');
    File.ExecuteAll("PRAGMA max_page_count = 10"); // a full disk: SQLite undoes everything by itself
    auto saveLarge = [&] { Diary.Insert(large); };
    for (const std::function<void()>& fail :
         {std::function<void()>(saveLarge), {[&] { File.InTransaction(saveLarge); }}}) {
        EXPECT_THROW(File.InTransaction([&] {
            gold.Amount = 5;
            Wallet.InsertOrReplace(gold);
            EXPECT_THROW(fail(), DatabaseError);
            try {
                Wallet.DeleteAll();
            } catch (const DatabaseError&) {
            }
        }),
                     DatabaseError);
        ASSERT_EQ(Wallet.Rows().Count(), 1);
        EXPECT_EQ(Wallet.Rows().First()->Amount, 1);
        EXPECT_TRUE(gold.IsModified);
    }
}

TEST_F(Tables, TellWhetherWhatWasLeftIsSavedNow) {
    WalletRow &gold = AddCoin(TestCoin::Gold, 1), &silver = AddCoin(TestCoin::Silver, 1);
    bool isLocked = true;
    int tries = 0;
    for (WalletRow* coin : {&gold, &silver}) {
        coin->Amount = 5;
        File.NoteUnsaved(*coin, [&, coin] {
            tries++;
            if (isLocked) throw DiskError("somebody has locked the file");
            Wallet.InsertOrReplace(*coin);
        });
    }
    EXPECT_FALSE(File.CatchUp());
    EXPECT_EQ(tries, 1); // each one waits for the lock, and the player with it
    isLocked = false;
    EXPECT_TRUE(File.CatchUp());
    EXPECT_EQ(Wallet.Rows().Where(Column("Amount") == 5).Count(), 2);
}

TEST_F(Tables, TakeNothingAfterTheWipe) {
    WalletRow& gold = AddCoin(TestCoin::Gold, 1);
    Wallet.DeleteAll();
    File.Seal();
    gold.Amount = 5;
    WalletRow silver;
    File.InTransaction([&] { EXPECT_EQ(Wallet.InsertOrReplace(gold), 0); });
    EXPECT_EQ(Wallet.Insert(silver), 0);
    EXPECT_EQ(Wallet.Rows().Count(), 0);
    EXPECT_THROW(File.Execute("INSERT INTO WalletRow (Coin) VALUES (1)"), DatabaseError);
}
