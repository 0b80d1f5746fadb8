/*
 * Checks hashes, text encodings, AES and gzip against known answers and by going there and back,
 * and that malformed input ends in an error of a certain type.
 */
#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "engine/data/Aes.h"
#include "engine/data/Encoding.h"
#include "engine/data/Gzip.h"
#include "engine/data/Hash.h"

namespace Engine {
namespace {

TEST(HashTest, KnownAnswers) {
  EXPECT_EQ(ToHex(Md5("")), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(ToHex(Sha1("abc"), HexCase::Upper), "A9993E364706816ABA3E25717850C26C9CD0D89D");
  EXPECT_EQ(ToHex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
  EXPECT_EQ(ToHex(HmacSha1("Jefe", "what do ya want for nothing?")),
            "effcdf6ae5eb2fa2d27416d5f184df9c259a7c79");
  EXPECT_EQ(ToHex(HmacSha256("Jefe", "what do ya want for nothing?")),
            "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
  // An empty key and an empty message are valid input with a result of their own.
  EXPECT_EQ(ToHex(HmacSha1("", "")), "fbdb1d1b18aa6c08324b7d64b71fb76370690e1d");
  EXPECT_EQ(Crc32("123456789"), 0xCBF43926u);
  EXPECT_EQ(Crc32(Bytes()), 0u);
}

TEST(EncodingTest, Base64AndHex) {
  // One byte needs two padding signs, two bytes need one, three need none. The last case brings
  // out the sign "/", which the URL form of Base64 writes differently.
  struct {
    const char *plain, *text;
  } cases[] = {{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFF\xFE\xFF?", "//7/Pw=="}};
  for (auto& c : cases) {
    EXPECT_EQ(ToBase64(c.plain), c.text);
    EXPECT_EQ(ToText(FromBase64(c.text)), c.plain);
  }
  EXPECT_EQ(ToText(FromBase64(" Zm\r\n8= ")), "fo");
  // Refused are missing, surplus or misplaced padding, anything after the padding, and the signs
  // "-" and "_" of the URL form.
  for (const char* text : {"Zg", "Zg=", "Z===", "====", "Zg==Zg==", "Zg=a", "Zm9v-", "Z_9v", "Zg==="}) {
    EXPECT_THROW(FromBase64(text), FormatError) << text;
  }
  EXPECT_EQ(FromHex("00fFa1"), (Bytes{0, 255, 161}));
  // Half a byte, then a letter that is no hex digit.
  EXPECT_THROW(FromHex("0"), FormatError);
  EXPECT_THROW(FromHex("0g"), FormatError);
}

TEST(AesTest, RoundTripAndWrongKeys) {
  Bytes key = FromHex("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
  Bytes vector = FromHex("000102030405060708090a0b0c0d0e0f");
  Bytes block = FromHex("6bc1bee22e409f96e93d7e117393172a");
  Bytes secret = AesEncrypt(block, key, vector);
  ASSERT_EQ(secret.size(), 32u);  // a whole block of padding
  // Compares just the first block, as the second holds nothing but padding.
  EXPECT_EQ(ToHex(ByteView(std::span(secret).first(16))), "f553c79a34da3cb5493954418e8de90d");
  EXPECT_EQ(AesDecrypt(secret, key, vector), block);
  EXPECT_EQ(ToText(AesDecrypt(AesEncrypt("", key, vector), key, vector)), "");

  // AES works with whatever 32 bytes it gets as a key, so a wrong one shows only in padding that
  // doesn't fit. Some wrong keys would fit by chance; this one is fixed, so the result is the same
  // each time.
  Bytes wrongKey(32, 1);
  EXPECT_THROW(AesDecrypt(secret, wrongKey, vector), FormatError);
  EXPECT_THROW(AesDecrypt("short", key, vector), FormatError);
  // A key or vector of the wrong length is the caller's mistake and gives an ArgumentError, unlike
  // bad data.
  EXPECT_THROW(AesEncrypt("x", "short", vector), ArgumentError);
  EXPECT_THROW(AesEncrypt("x", key, "short"), ArgumentError);
}

TEST(GzipTest, PacksAndUnpacks) {
  std::string text;
  for (int i = 0; i < 20000; ++i) {
    // The largest square, 19999 * 19999 = 399'960'001, still fits into an int.
    text += std::to_string(i * i);
  }
  Bytes packed = Gzip(text);
  EXPECT_LT(packed.size(), text.size());
  EXPECT_EQ(ToText(Gunzip(packed)), text);
  EXPECT_EQ(ToText(Gunzip(packed, text.size())), text);
  // The limit is the largest size allowed: exactly the text's size passes, one byte less doesn't.
  EXPECT_THROW(Gunzip(packed, text.size() - 1), OverflowError);
  EXPECT_EQ(Gunzip(Gzip("")), Bytes());
  EXPECT_EQ(Gunzip(Gzip(""), 0), Bytes());

  Bytes two = Gzip("one ");
  Bytes second = Gzip("two");
  // Two packed pieces set end to end unpack to their joined texts.
  two.insert(two.end(), second.begin(), second.end());
  EXPECT_EQ(ToText(Gunzip(two)), "one two");

  // Gzip ends with 8 bytes of checksum and size, so cutting 9 takes away a byte of the packed data
  // too.
  Bytes cut(packed.begin(), packed.end() - 9), damaged = packed;
  damaged[damaged.size() / 2] ^= 0xFF;
  for (const Bytes& bad : {cut, damaged, Bytes(), ToBytes("not packed")}) {
    EXPECT_THROW(Gunzip(bad), FormatError);
  }
}

}  // namespace
}  // namespace Engine
